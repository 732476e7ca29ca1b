/**
 * The library marks covered pages as hidden, but the Tab key still gets there. `inert` keeps it out.
 */
export function keepCoveredPagesOutOfReach(view: unknown): () => void {
  const root = view as HTMLElement;
  const covered = new Set<HTMLElement>();
  const mirror = () => {
    const hidden = new Set(root.querySelectorAll<HTMLElement>('[aria-hidden=true]'));
    for (const page of covered) page.inert = hidden.has(page);
    covered.clear();
    for (const page of hidden) {
      page.inert = true;
      covered.add(page);
    }
  };
  const observer = new MutationObserver(mirror);
  observer.observe(root, { subtree: true, childList: true, attributeFilter: ['aria-hidden'] });
  mirror();
  return () => observer.disconnect();
}

/** A field that is about to be covered would keep the keyboard, and browsers refuse to hide a page around it. */
export function releaseFocus(): void {
  const { activeElement } = document;
  if (activeElement instanceof HTMLElement) activeElement.blur();
}
