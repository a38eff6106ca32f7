/** Texts in nested groups, by the parts of their dotted keys. */
export type Texts = { [key: string]: string | Texts };

/** The backend's form: full dotted keys, each with its text under `value`. */
export type BackendTexts = Record<string, { value?: unknown }>;
