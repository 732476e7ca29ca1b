export type Size = { width: number; height: number };

/** On a wide window the app stands in a phone-sized frame, and that frame is its screen. */
export function GetScreenSize(): Size {
  const frame = document.getElementById('root');
  return {
    width: frame?.clientWidth || window.innerWidth,
    height: frame?.clientHeight || window.innerHeight,
  };
}

export const GetWindowSize = GetScreenSize;
