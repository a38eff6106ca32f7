import { buildValues } from '../buildValues';
import { storage } from '../storage';
import { ACTIVE_TENANT } from '../storage/keys';

const TIME_LIMIT = 20_000;

/**
 * Calls one of the sandbox's controls, whose paths begin with "/sandbox", for the tenant that the app is in. With a
 * body it sends a POST, otherwise a GET. If the sandbox refuses, this rejects with the sandbox's own message.
 */
export async function askSandbox<Answer>(path: string, body?: object): Promise<Answer> {
  const url = new URL(`/sandbox${path}`, buildValues.TENANT_DIRECTORY_URL);
  url.searchParams.set('tenant', (await storage.getItem(ACTIVE_TENANT)) ?? buildValues.TENANT);
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), TIME_LIMIT);
  try {
    const response = await fetch(url.href, {
      signal: abort.signal,
      ...(body && {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify(body),
      }),
    }).catch(() => {
      throw new Error('The sandbox does not answer.');
    });
    const answer = await response.json();
    if (!response.ok) throw new Error(answer.userMessage || answer.errorMessage);
    return answer;
  } finally {
    clearTimeout(timer);
  }
}
