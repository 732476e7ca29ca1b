import { FocusInto, HoldFocus, ReturnFocus } from '../../OvRNLibrary/src/common/base/focus';

const APP_NAME = document.title;

/** The page on top, for as long as nothing in it tells its name: its code or its data may still be on their way. */
let nameless: HTMLElement | undefined;
let named = 0;

/** Screen readers say the name of what they enter, and the browser shows that of a whole page. */
function nameThePage(): void {
  if (!nameless) return;
  const isPopup = nameless.role === 'dialog';
  // A hidden text names nothing: it may be the private letter of an icon.
  const spoken = (texts: string) =>
    [...nameless!.querySelectorAll(texts)].find((text) => text.textContent && !text.closest('[aria-hidden=true]'));
  const name = spoken('[role=heading], h1, h2') ?? (isPopup && spoken('[dir=auto]'));
  if (!name) return;
  name.id ||= `page-name-${++named}`;
  nameless.setAttribute('aria-labelledby', name.id);
  if (!isPopup) document.title = `${name.textContent} – ${APP_NAME}`;
  nameless = undefined;
}

/**
 * The library marks covered pages as hidden, but the Tab key still gets there. `inert` keeps it out.
 */
export function keepCoveredPagesOutOfReach(view: unknown): () => void {
  const root = view as HTMLElement;
  let covered = new Set<HTMLElement>();
  const mirror = () => {
    // Texts among them, such as icons, hold nothing to press. What has no role is there for fingers.
    const covers = '[aria-hidden=true]:not([dir], [role=none], [role=presentation])';
    const hidden = new Set(root.querySelectorAll<HTMLElement>(covers));
    for (const page of covered) if (!hidden.has(page)) page.inert = false;
    for (const page of hidden) {
      if (covered.has(page)) continue;
      HoldFocus(page);
      page.inert = true;
    }
    covered = hidden;
    nameThePage();
    ReturnFocus();
  };
  const observer = new MutationObserver(mirror);
  observer.observe(root, { subtree: true, childList: true, attributeFilter: ['aria-hidden'] });
  mirror();
  return () => observer.disconnect();
}

/** Called when a page comes to the top. */
export function enterPage(view: unknown): void {
  const page = view as HTMLElement | null;
  if (!page) return;
  if (page.role !== 'dialog') document.title = APP_NAME;
  // Its name may have changed, too.
  nameless = page;
  nameThePage();
  FocusInto(page);
}
