/** The round buttons on the right. */
export const ROUND = { width: 56, height: 56 };
