/** Links that open the app. `links` of this folder. */
export interface Links {
  /** The link that has opened the app's screen, or null. Ask once for each. */
  initial(): Promise<string | null>;
  /** Links that arrive while it runs. */
  onLink(listener: (link: string) => void): () => void;
}
