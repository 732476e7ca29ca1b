/** The palette's colours under short names: the only colours that drawings use. */
export const GREEN = { 100: '#2CCD6C', 200: '#0CB950', 300: '#00A843' };
export const GREY = {
  100: '#FDFDFD',
  200: '#F7F8F9',
  300: '#F1F3F4',
  400: '#E9EBEE',
  500: '#DDE0E4',
  600: '#C5C8CE',
  700: '#A9AFB3',
  800: '#878D91',
  900: '#6A717A',
  1000: '#3C434D',
  1100: '#29313B',
  1200: '#161D24',
};
export const NAVY = {
  100: '#F8FBFF',
  200: '#ECF2FB',
  300: '#E4EBF5',
  400: '#C8CFDC',
  500: '#98A0B3',
  600: '#6A7189',
  700: '#464F69',
  800: '#323B54',
  900: '#262F4A',
  1000: '#202A43',
};
export const SUB_BLUE = { 100: '#5B87FF', 200: '#4270ED' };
export const SUB_ORANGE = { 100: '#FCB321', 200: '#FC9E2F' };
export const SUB_RED = '#FF3A36';
export const SUB_YELLOW = { 100: '#FFD500', 200: '#FFC700' };
export const WHITE = '#FFFFFF';
