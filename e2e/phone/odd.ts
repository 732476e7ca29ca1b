/** What looks wrong on a screen to somebody who does not know how it should look. */
import type { Placed } from './layout';
import { textOf } from './spots';

const firstText = (one: Placed): string => textOf(one) || one.children.map(firstText).find(Boolean) || '';
const negative = (...lengths: unknown[]) => lengths.some((length) => Number(length) < 0);

/** A rider does not see a difference below these, in points. */
const BELOW = 8;
const BESIDE = 4;

export function oddities(placed: Placed[]): string[] {
  const told = new Set<string>();
  const look = (one: Placed) => {
    const { view, frame, inside, paragraph, children } = one;
    const { props, name } = view;
    if (props.display === 'none' || props.opacity === 0 || /Map(View)?$|RNSVG/.test(name)) return;
    const tell = (what: string, of = one) => told.add(`${what}: ${of.view.name} "${firstText(of).slice(0, 40)}"`);
    if (paragraph && textOf(one)) {
      const over = Math.round(paragraph.height - inside.height);
      if (frame.width < 1 || frame.height < 1) tell('a text without a size');
      else if (over > 2) tell(`a text ${over} higher than its place`);
      if (paragraph.scale < 0.7) tell(`letters shrunk to ${paragraph.scale.toFixed(2)}`);
      if (paragraph.isCut) tell('a text cut short');
    }
    const scrolls = props.overflow === 'scroll' || /Scroll/.test(name);
    for (const child of children) {
      // What only decorates may go over an edge.
      if (!firstText(child)) continue;
      const { position, marginTop, marginBottom, marginRight, marginHorizontal } = child.view.props;
      const isFree = scrolls || position === 'absolute' || negative(marginTop, marginBottom);
      const below = Math.round(child.frame.y + child.frame.height - frame.height);
      const beside = Math.round(child.frame.x + child.frame.width - frame.width);
      if (!isFree && frame.height > 0 && below > BELOW) tell(`${below} below its parent`, child);
      if (!isFree && frame.width > 0 && beside > BESIDE && !negative(marginRight, marginHorizontal)) {
        tell(`${beside} beside its parent`, child);
      }
    }
    children.forEach(look);
  };
  placed.forEach(look);
  return [...told];
}
