import { COMMON_COLOR as APP_ROLES } from '../../../../src/foundation/looks/colors';

const { appDisabledText: _unused, ...roles } = APP_ROLES;

const DEFAULT_COLORS = { ...roles, appMoreLightText: '#969696', tooltipBackground: '#ff000033' };

export type Palette = Record<keyof typeof DEFAULT_COLORS, string>;

/** Colours of the toolkit's own pieces, read each time a piece draws. The screens use `APP_COLOR`. */
export let COMMON_COLOR: Palette = { ...DEFAULT_COLORS };

export function SetAPPColor(overrides: Partial<Palette> = {}): void {
  COMMON_COLOR = { ...DEFAULT_COLORS, ...overrides };
}
