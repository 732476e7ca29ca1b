/** Loads notices, notifications and questions. The one callback gets the answer or the failure. */
import { GET_ALL_NOTICES, GET_BELL_NOTIFICATIONS, GET_FAQ_LIST } from '../../api/accountRequests';
import { ExcuteFunction } from '../../foundation/extension';
import type { PagedAnswer } from '../../foundation/paging';

interface Request {
  onFinished?: (answer: any) => void;
  page?: number;
}

/** Details are asked for by kind and id, so every item keeps its kind. */
function marked(answer: PagedAnswer, noticeType: string): PagedAnswer {
  if (!Array.isArray(answer?.data)) return answer;
  return { ...answer, data: answer.data.map((item) => ({ ...item, noticeType })) };
}

export function GetAllNoticeList({ onFinished, page }: Request = {}): void {
  void GET_ALL_NOTICES({
    page: page || 1,
    successed: (answer) => ExcuteFunction(onFinished, marked(answer, 'notices')),
    failed: (failure) => ExcuteFunction(onFinished, failure),
  });
}

export function GetBellNotificationList({ onFinished, page }: Request = {}): void {
  void GET_BELL_NOTIFICATIONS({
    page: page || 1,
    successed: (answer) => ExcuteFunction(onFinished, marked(answer, 'bells')),
    failed: (failure) => ExcuteFunction(onFinished, failure),
  });
}

export function GetFaqList({ onFinished }: Request = {}): void {
  void GET_FAQ_LIST({
    successed: (answer) => ExcuteFunction(onFinished, answer),
    failed: (failure) => ExcuteFunction(onFinished, failure),
  });
}
