/** The analytics service. `analytics` of this folder. Calls may reject; nobody needs to wait for them. */
export interface Analytics {
  view(name: string): Promise<void>;
  event(name: string, params: Record<string, unknown>): Promise<void>;
  /** Lays the values over those already known of the rider. */
  setUserProperties(properties: Record<string, string>): Promise<void>;
}
