/** Links that open the app. `links` of this folder. */
export interface Links {
  /** The link that started the app, or null. */
  initial(): Promise<string | null>;
  /** Links that arrive while it runs. */
  onLink(listener: (link: string) => void): () => void;
}
