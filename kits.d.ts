/**
 * Types for kits.js: one entry per kit, linked or not.
 */
export function kitsOfBuild(environment: Record<string, string | undefined>): {
  name: string;
  android: boolean;
  ios: boolean;
  pluginOptions?: object;
  mavenRepository?: string;
}[];
