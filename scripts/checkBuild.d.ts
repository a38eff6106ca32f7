/**
 * Types for the plain JavaScript check; an empty array means no fault.
 */
export function faultsOfBuild(
  environment: Record<string, string | undefined>,
  folder?: string,
): string[];
