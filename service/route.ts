import type { Answer, Request } from './http';
import type { World } from './world';

export type Call = { request: Request; world: World; path: Record<string, string> };

export type Route = {
  method: string;
  pattern: string;
  /** Name under which the app knows the request, or the rule that finds it. */
  name: string | ((request: Request) => string);
  answer(call: Call): Answer;
};

export const route = (methodAndPattern: string, name: Route['name'], answer: Route['answer']): Route => {
  const [method, pattern] = methodAndPattern.split(' ');
  return { method, pattern, name, answer };
};
