export type Service = 'directory' | 'auth' | 'core' | 'stations' | 'open';

export interface RecordedRequest {
  id: number;
  /** Real time, also while the sandbox's own time stands still. */
  time: string;
  method: string;
  tenant: string;
  service: Service;
  /** Below the service's base address, e.g. "/settings". */
  path: string;
  query: Record<string, string | string[]>;
  /** Secrets are replaced by "(hidden)". */
  body: unknown;
  headers: Record<string, string>;
  /** The id of the signed-in rider, else null. */
  rider: number | null;
  /** Missing while the answer is under way and when none was sent. */
  status?: number;
}

export interface RequestFilter {
  method?: string;
  path?: string;
  tenant?: string;
  service?: Service;
  /** Only requests that came after the one with this id. */
  after?: number;
}

export interface RequestRecord {
  add(request: Omit<RecordedRequest, 'id' | 'time'>): RecordedRequest;
  list(filter?: RequestFilter): RecordedRequest[];
  /** Resolves with the first matching request, one already recorded included. */
  until(filter: RequestFilter): Promise<RecordedRequest>;
  clear(): void;
}

const secretFields =
  /^(password|newPassword|oldPassword|token|accessToken|refreshToken|code|cardNumber|number|cvc|cvv|iban|signature|authorization)$/i;

/** A copy without passwords, tokens, sign-in codes and card data. */
export function withoutSecrets(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutSecrets);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, field]) => [
      key,
      secretFields.test(key) && field ? '(hidden)' : withoutSecrets(field),
    ]),
  );
}

const keptRequests = 5000;

export function createRecord(): RequestRecord {
  let requests: RecordedRequest[] = [];
  let count = 0;
  const waiting = new Set<(request: RecordedRequest) => void>();

  const matches = (request: RecordedRequest, filter: RequestFilter) =>
    (filter.method === undefined || request.method === filter.method) &&
    (filter.path === undefined || request.path === filter.path) &&
    (filter.tenant === undefined || request.tenant === filter.tenant) &&
    (filter.service === undefined || request.service === filter.service) &&
    (filter.after === undefined || request.id > filter.after);

  return {
    add(request) {
      count += 1;
      const whole = { id: count, time: new Date().toISOString(), ...request };
      requests.push(whole);
      if (requests.length > keptRequests) requests = requests.slice(-keptRequests / 2);
      for (const tell of [...waiting]) tell(whole);
      return whole;
    },
    list: (filter = {}) => requests.filter((request) => matches(request, filter)),
    until(filter) {
      const held = requests.find((request) => matches(request, filter));
      if (held) return Promise.resolve(held);
      return new Promise((resolve) => {
        const tell = (request: RecordedRequest) => {
          if (!matches(request, filter)) return;
          waiting.delete(tell);
          resolve(request);
        };
        waiting.add(tell);
      });
    },
    clear() {
      requests = [];
    },
  };
}
