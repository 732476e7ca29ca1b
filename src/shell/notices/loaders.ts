/** Loads notices, notifications and questions. The one callback gets the answer or the failure. */
import { GET_ALL_NOTICES, GET_BELL_NOTIFICATIONS, GET_FAQ_LIST } from '../../api/noticeRequests';
import { answerTo } from '../../api/define';
import { ExcuteFunction } from '../../foundation/extension';
import type { PagedAnswer } from '../../foundation/lists/paging';
import { marked } from './marked';

interface Request {
  onFinished?: (answer: any) => void;
  page?: number;
}

/** Anything but a page, such as a failure, stays as it is. */
const markedPage = (answer: PagedAnswer, noticeType: string): PagedAnswer =>
  Array.isArray(answer?.data) ? { ...answer, data: marked(answer.data, noticeType) } : answer;

export function GetAllNoticeList({ onFinished, page }: Request = {}): void {
  const finish = (answer: PagedAnswer) => ExcuteFunction(onFinished, markedPage(answer, 'notices'));
  void GET_ALL_NOTICES({ page: page || 1, ...answerTo(finish) });
}

export function GetBellNotificationList({ onFinished, page }: Request = {}): void {
  const finish = (answer: PagedAnswer) => ExcuteFunction(onFinished, markedPage(answer, 'bells'));
  void GET_BELL_NOTIFICATIONS({ page: page || 1, ...answerTo(finish) });
}

export function GetFaqList({ onFinished }: Request = {}): void {
  void GET_FAQ_LIST(answerTo(onFinished));
}
