/**
 * Defines the app's states and how to read or follow them.
 */
export type AppStateName = 'active' | 'inactive' | 'background';

export interface AppStates {
  current(): AppStateName;
  subscribe(listener: (state: AppStateName) => void): () => void;
}
