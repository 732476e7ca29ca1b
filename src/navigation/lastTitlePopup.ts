type Shown = { Screen: unknown; title: unknown };

let last: Shown | undefined;

/** The same title popup does not open twice in a row; once any has closed, it may open again. */
export const isLastTitlePopup = ({ Screen, title }: Shown): boolean => last?.Screen === Screen && last?.title === title;

export function setLastTitlePopup({ Screen, title }: Shown): void {
  last = { Screen, title };
}

export function ResetTitlePopupViewStack(): void {
  last = undefined;
}
