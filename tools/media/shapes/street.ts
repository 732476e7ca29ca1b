/** The city around the vehicles: calm shapes in light blue greys, so that what matters stands out. */
import { GREEN, GREY, mix, NAVY, SUB_ORANGE, SUB_YELLOW, tint, WHITE } from '../palette';
import { circle, line, path, rect } from '../svg';

const LEAF = mix(GREEN[100], WHITE, 0.25);

/** A tree whose trunk stands at 0, 0; about 90 high. */
export function tree(size = 1, leaf = LEAF): string {
  const s = (value: number) => value * size;
  const dark = mix(leaf, GREEN[300], 0.35);
  return [
    line(`M0 0V${s(-44)}`, mix(SUB_ORANGE[200], NAVY[900], 0.55), s(5)),
    circle(s(-10), s(-52), s(18), leaf),
    circle(s(12), s(-54), s(17), dark),
    circle(s(1), s(-70), s(20), leaf),
    line(`M0 ${s(-34)}L${s(9)} ${s(-46)}`, mix(SUB_ORANGE[200], NAVY[900], 0.55), s(3.4)),
  ].join('');
}

export function bush(width: number, leaf = LEAF): string {
  const r = width / 4;
  const dark = mix(leaf, GREEN[300], 0.3);
  return (
    path(
      `M0 0A${r} ${r} 0 0 1 ${r * 0.9} ${-r * 1.2}A${r * 1.2} ${r * 1.2} 0 0 1 ${r * 3} ${-r * 1.3}A${r} ${r} 0 0 1 ${width} 0Z`,
      leaf,
    ) + path(`M${r * 2} 0A${r} ${r} 0 0 1 ${r * 3} ${-r * 1.3}A${r} ${r} 0 0 1 ${width} 0Z`, dark)
  );
}

/** A house whose lower left corner is at 0, 0. */
export function building(width: number, height: number, colour: string = NAVY[300], windows = true): string {
  const pane = mix(colour, WHITE, 0.55);
  const columns = Math.max(1, Math.floor((width - 8) / 14));
  const rows = Math.max(1, Math.floor((height - 22) / 17));
  const gap = (width - columns * 7) / (columns + 1);
  const panes: string[] = [];
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      panes.push(`M${(gap + column * (7 + gap)).toFixed(1)} ${-height + 10 + row * 17}h7v9h-7z`);
    }
  }
  return rect(0, -height, width, height, 3, colour) + (windows ? path(panes.join(''), pane) : '');
}

/** A row of houses behind everything, from x = 0 to `width`, standing at 0. */
export function skyline(width: number, height = 110, colour: string = NAVY[300]): string {
  const steps = [0.62, 0.9, 0.5, 1, 0.7, 0.42, 0.84, 0.58, 0.96, 0.66];
  const parts: string[] = [];
  for (let x = -6, index = 0; x < width; index++) {
    const w = 34 + ((index * 17) % 23);
    const shade = index % 2 ? colour : mix(colour, WHITE, 0.4);
    parts.push(`<g transform="translate(${x} 0)">${building(w, height * steps[index % steps.length], shade)}</g>`);
    x += w - 2;
  }
  return parts.join('');
}

export function cloud(size = 1, colour = WHITE): string {
  const s = (value: number) => (value * size).toFixed(2);
  return path(
    `M${s(8)} 0A${s(8)} ${s(8)} 0 0 1 ${s(9)} ${s(-16)}A${s(13)} ${s(13)} 0 0 1 ${s(34)} ${s(-19)}A${s(10)} ${s(10)} 0 0 1 ${s(48)} 0Z`,
    colour,
  );
}

export const sun = (r: number) =>
  circle(0, 0, r, SUB_YELLOW[100]) + circle(0, 0, r * 1.5, SUB_YELLOW[100], { fillOpacity: 0.2 });

/** A rack of bent tubes for bicycles, standing at 0, 0. */
export function rack(bars = 3): string {
  return Array.from({ length: bars }, (_, bar) =>
    line(`M${bar * 26} 0V-26A8 8 0 0 1 ${bar * 26 + 16} -26V0`, GREY[800], 4),
  ).join('');
}

/** A fence between pavement and road, from 0, 0 to the right. */
export function fence(width: number): string {
  const posts = Array.from({ length: Math.floor(width / 18) + 1 }, (_, post) => `M${post * 18} 0V-34`).join('');
  return line(`M-4 -28H${width + 4}M-4 -13H${width + 4}`, GREY[600], 3.4) + line(posts, GREY[700], 4);
}

/** A bench standing at 0, 0. */
export function bench(): string {
  const wood = mix(SUB_ORANGE[200], NAVY[900], 0.25);
  return [
    line('M8 0V-16M52 0V-16', GREY[900], 4),
    line('M2 -18H58', wood, 5),
    line('M4 -28H56M4 -36H56', tint(wood, 0.2), 5),
    line('M8 -18V-38M52 -18V-38', GREY[900], 3),
  ].join('');
}

/** A street lamp standing at 0, 0. */
export const lamp = () =>
  line('M0 0V-96C0 -106 8 -108 20 -108', GREY[800], 4) + rect(15, -109, 17, 6, 3, SUB_YELLOW[100]);
