import { toQR } from 'toqr';

/** So many light modules around it every code needs. */
const QUIET = 4;

/** The code on a vehicle's handlebar, as a picture. */
export function vehicleCode(address: string, no: number): string {
  const modules = toQR(`${address}/q?b=KV0${no}`);
  const size = Math.sqrt(modules.length);
  const dark = Array.from(modules, (isDark, index) =>
    isDark ? `M${(index % size) + QUIET} ${Math.floor(index / size) + QUIET}h1v1h-1z` : '',
  );
  const whole = size + 2 * QUIET;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${whole} ${whole}" shape-rendering="crispEdges"><path fill="#fff" d="M0 0h${whole}v${whole}H0z"/><path d="${dark.join('')}"/></svg>`;
}
