/*
 * Serves notices, bell messages and common questions, and takes in the reports of riders. Notices
 * and bells are cut from fixed tables of ids by fixedPage, and each id is turned into an entry
 * only when asked for. Reports go into one of two lists kept with the rider, problems or parkings,
 * and the GET routes read the same lists back.
 */
import type { Action, Bell, Notice, Page, Report } from '../src/api/answers';
import { NOTHING, newestPage, open, personal, Refusal, type ApiCall, type RiderCall } from './api';
import { articleOf, noticeOf } from './articles';
import { FAQ } from './faq';
import { notFound } from './http';
import { route, type Route } from './route';
import { partName, say } from './say';
import { lead, paragraph, sheet } from './sheet';
import { keepPhoto } from './uploads';
import { DAY, nextNumber } from './world';

/** Lists that grow while somebody reads them repeat an entry on the next page. */
const NOTICE_PAGES = [
  [12, 11, 10, 9, 8],
  [8, 7, 6, 5, 4],
  [3, 2, 1],
];
/**
 * The 7 closes the first page and opens the second, so four different messages fill five places.
 */
const BELL_PAGES = [
  [5, 9, 7],
  [7, 3],
];

/**
 * The total counts different ids: the notices fill 13 places but give 12. A wanted page of "-1"
 * returns every id once, as a single page. Missing, unreadable or zero means page 1, and "2.7"
 * means page 2. A page past the end is empty but keeps its number. Without any pages, total and
 * total_page are 0 while current_page is 1.
 */
function fixedPage<T>(pages: number[][], wanted: string | undefined, item: (id: number) => T): Page<T> {
  const ids = [...new Set(pages.flat())];
  const page = Math.max(1, Math.floor(Number(wanted) || 1));
  const isAll = wanted === '-1';
  return {
    data: (isAll ? ids : (pages[page - 1] ?? [])).map(item),
    pagination: { total: ids.length, total_page: isAll ? 1 : pages.length, current_page: isAll ? 1 : page },
  };
}

/**
 * The higher the id, the newer the notice: 12 is 9 days old and 1 is 108 days old.
 */
const notice = (id: number, time: number): Notice => ({
  id,
  add_time: time - (13 - id) * 9 * DAY,
  text: noticeOf(id).title,
});

/**
 * An unknown id is thrown as a Refusal, so callers need not check the result. The answer carries
 * only the title and the address of the page, not the text itself.
 */
function article({ address, path }: ApiCall, kind = 'notices'): Action {
  const id = Number(path.id);
  const found = articleOf(kind, id);
  if (!found) throw new Refusal(say('This notice is no longer available.'), 'N-0001');
  return { action: 'NONE', title: found.title, properties: { url: `${address}/webView/${kind}/${id}` } };
}

/**
 * Every id in BELL_PAGES needs an entry here, since bell would otherwise build a message without
 * title or text.
 */
const BELLS: Record<number, Pick<Bell, 'bell_title' | 'text'> & Action> = {
  3: {
    bell_title: say('Welcome to Kivo'),
    text: say('Have a look at how it works.'),
    action: 'NONE',
    menuKey: 'UserGuide',
  },
  5: {
    bell_title: say('New coupon'),
    text: say('A coupon is waiting for you.'),
    action: 'NONE',
    menuKey: 'MyPage_MyCouponList',
  },
  7: { bell_title: say('Thank you'), text: say('You parked [@W=bold~very well] last time.'), action: 'NONE' },
  9: { bell_title: say('Almost BLUE'), text: say('500 points to the next level.'), action: 'NONE', menuKey: 'MyPage' },
};

/**
 * Bell 9 is one day old and bell 3 is seven.
 */
const bell = (id: number, { address, time }: ApiCall): Bell => ({
  ...BELLS[id],
  id,
  add_time: time - (10 - id) * DAY,
  image_url: `${address}/in_app_notification/bell_noti_${id === 9 ? 'alert' : 'ok'}.png`,
});

/**
 * Flattened once on loading. Ids must differ across all subjects, because the lookup takes the
 * first match.
 */
const questions = FAQ.flatMap((subject) => subject.questions);

/**
 * Appends to the list it is given, which belongs to the rider, so the report shows up in the next
 * GET. The extra fields come last and win over the common ones. Each file is stored while its
 * address is being made.
 */
function report(call: RiderCall, list: Report[], fields: Partial<Report>) {
  const { world, files, time } = call;
  list.push({
    id: nextNumber(world),
    add_time: time,
    scooter_number: call.fields.scooter_number ?? '',
    content: call.fields.content ?? '',
    images: files.map((file) => `${call.address}/${keepPhoto(world, file, 'reports')}`),
    ...fields,
  });
  return NOTHING;
}

/**
 * Empty parts are dropped before they are named, so "a,,b" gives two names and a missing field
 * gives none.
 */
const partNames = (keys: string | undefined): string[] => (keys ?? '').split(',').filter(Boolean).map(partName);

export const noticeRoutes: Route[] = [
  open('GET /api/v1/notices', 'GET_ALL_NOTICES', ({ fields, time }) =>
    fixedPage(NOTICE_PAGES, fields.page, (id) => notice(id, time)),
  ),
  open('GET /api/v1/notices/{id}', 'GET_NOTICE', (call) => article(call)),
  personal('GET /api/v1/notifications/bells', 'GET_BELL_NOTIFICATIONS', (call) => {
    // Reading any page of the bells clears the count that the map's infos report.
    call.rider.unreadBells = 0;
    // Only the first rider of a new world has any.
    return fixedPage(call.rider.id === 17 ? BELL_PAGES : [], call.fields.page, (id) => bell(id, call));
  }),
  open('GET /api/v1/notifications/{type}/{id}', 'GET_NOTIFICATION', (call) => {
    // Any type other than bells is looked up as a kind of article. A bell is checked first, as
    // bell itself does not notice an unknown id.
    if (call.path.type !== 'bells') return article(call, call.path.type);
    if (!BELLS[Number(call.path.id)]) throw new Refusal(say('This message is no longer available.'), 'N-0001');
    return bell(Number(call.path.id), call);
  }),
  open('GET /api/v1/notifications', 'GET_ALL_NOTIFICATIONS', () => NOTHING),
  open('GET /api/v1/announcements', 'GET_ANNOUNCEMENT', () => NOTHING),
  open('GET /api/v1/faqs', 'GET_FAQ_LIST', () => ({
    category: FAQ.map((subject) => ({
      title: subject.title,
      data: subject.questions.map(({ id, asked }) => ({ id, question: asked })),
    })),
  })),
  route('GET /api/v1/faqs/{id}', 'PAGE', ({ path }) => {
    // Compared as text, so "07" does not find question 7.
    const found = questions.find((one) => String(one.id) === path.id);
    return found ? sheet({ title: found.asked, body: lead(found.asked) + paragraph(found.answer) }) : notFound();
  }),
  personal('POST /api/v1/breakdowns', 'REPORT_BROKEN_VEHICLE', (call) =>
    report(call, call.rider.reports.problems, {
      report_type: 'broken',
      problems: partNames(call.fields.breakdown_type),
    }),
  ),
  personal('POST /api/v1/rental-and-return', 'REPORT_RENT_PROBLEM', (call) =>
    report(call, call.rider.reports.problems, {
      report_type: call.fields.report_type,
      problems: partNames(call.fields.problem_cause),
    }),
  ),
  personal('POST /api/v1/illegal-parkings', 'REPORT_ILLEGAL_PARKING', (call) =>
    report(call, call.rider.reports.parkings, {}),
  ),
  personal('GET /api/v1/breakdowns', 'GET_REPORT_PROBLEM_RESULT_LIST', ({ rider, fields }) =>
    newestPage(rider.reports.problems, fields.page),
  ),
  personal('GET /api/v1/illegal-parkings', 'GET_REPORT_PARKING_RESULT_LIST', ({ rider, fields }) =>
    newestPage(rider.reports.parkings, fields.page),
  ),
];
