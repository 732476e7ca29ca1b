/** On phones the library itself keeps what is covered out of reach, and the system moves the screen reader. */
export function keepCoveredPagesOutOfReach(_view: unknown): () => void {
  return () => {};
}

export function enterPage(_view: unknown): void {}
