/** How the link shows where it is posted. */
export type LinkPreview = { title?: string; descriptionText?: string; imageUrl?: string };

/**
 * The short-link service. `shortLinks` of this folder.
 *
 * Short links of our own service lead the phone on to the long link, which then arrives through `links`. A vendor that
 * hands the long link over itself does so here.
 */
export interface ShortLinks {
  /** A short address that nobody can guess and that leads to the link. */
  create(link: string, preview?: LinkPreview): Promise<string>;
  /** The long link behind the one that started the app, or null. */
  initial(): Promise<string | null>;
  onLink(listener: (link: string) => void): () => void;
}
