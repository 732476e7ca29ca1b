export type AppStateName = 'active' | 'inactive' | 'background';

/** Whether the rider sees the app. `appState` of this folder. */
export interface AppStatePort {
  current(): AppStateName;
  onChange(listener: (state: AppStateName) => void): () => void;
}
