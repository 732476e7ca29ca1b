/** Notices, and what the banners of the home and the map lead to. */
import { say } from './say';
import { hint, lead, menu, paragraph, picture, points, row, type Sheet } from './sheet';

const helmet: Sheet = {
  title: say('Safety week: ride with a helmet'),
  body:
    picture('/blog/2.png') +
    lead(say('Safety week: ride with a helmet')) +
    paragraph(
      say('Every Kivo comes with a helmet. This week we are cleaning all of them and replacing the old ones.'),
    ) +
    points([
      say('Take it off its hook before you unlock.'),
      say('Fasten the strap under your chin.'),
      say('Hang it back when you park.'),
    ]) +
    row(say('Safety guide'), menu('UserGuide_Safe')),
};

/**
 * Not among NOTICES, so it is reached only through the keys in OTHERS.
 */
const parking: Sheet = {
  title: say('Park where others can pass'),
  body:
    picture('/blog/3.png') +
    lead(say('Park where others can pass')) +
    paragraph(say('Half a meter makes all the difference to somebody with a stroller, a wheelchair or a white cane.')) +
    points([
      say('Leave sidewalks, crossings and bus stops free.'),
      say('Use the blue parking spots on the map where there are any.'),
    ]) +
    row(say('Parking guide'), menu('UserGuide_Parking')),
};

const spots: Sheet = {
  title: say('New parking spots near the station'),
  body:
    picture('/default/parking_zone_1.png') +
    lead(say('New parking spots near the station')) +
    paragraph(say('There are six new spots around the station. The map shows each of them with a photo.')) +
    hint(say('Please park between the white lines.')),
};

const hours: Sheet = {
  title: say('Service hours during the holidays'),
  body:
    picture('/blog/1.png') +
    lead(say('Service hours during the holidays')) +
    paragraph(say('You can ride every day of the holidays, day and night.')) +
    paragraph(say('Our phone line is closed on public holidays. The chat is open as usual.')),
};

const map: Sheet = {
  title: say('A better map for your neighborhood'),
  body:
    picture('/blog/6.png') +
    lead(say('A better map for your neighborhood')) +
    paragraph(say('Now you can see at a glance where you can end your ride and how far each vehicle can go.')) +
    row(say('Parking guide'), menu('UserGuide_Parking')),
};

/**
 * The order decides which number shows which sheet, because noticeOf picks by remainder: 1 gives
 * hours, 2 helmet, 3 map and 4 spots. Adding or moving a sheet changes what existing numbers lead
 * to.
 */
const NOTICES = [spots, hours, helmet, map];
/**
 * The highest number that articleOf accepts for a notice outside the table. With four sheets, 12
 * numbers show each of them three times.
 */
const NUMBER_OF_NOTICES = 12;

/** By kind and number, as the app asks for them. */
const OTHERS: Record<string, Sheet | undefined> = {
  'banners/1': helmet,
  'banners/2': parking,
  'announcements/1': helmet,
  // The banners on the cards of vehicles name these two.
  'notices/321': parking,
  'announcements/442': parking,
};

/**
 * Needs a whole number from 0 up, since a negative or broken one would index past the list. The
 * numbers repeat: 5 leads to the same sheet as 1.
 */
export const noticeOf = (id: number): Sheet => NOTICES[id % NOTICES.length];

/**
 * The table is asked first, which is why notices/321 is found although it lies above the limit.
 * Notice 6 is not in the table and gives NOTICES[2], the helmet sheet. Notice 13, a number that is
 * NaN and an unlisted announcement give undefined.
 */
export const articleOf = (kind: string, id: number): Sheet | undefined =>
  OTHERS[`${kind}/${id}`] ?? (kind === 'notices' && id >= 1 && id <= NUMBER_OF_NOTICES ? noticeOf(id) : undefined);
