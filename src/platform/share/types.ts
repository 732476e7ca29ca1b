export type ShareContent = { title?: string; message?: string; url?: string };

/**
 * The system's share sheet. `share` of this folder. "copied": there is no sheet here, so the address (or the message)
 * lies on the clipboard instead; tell the rider.
 */
export type Share = (content: ShareContent) => Promise<'shared' | 'dismissed' | 'copied'>;
