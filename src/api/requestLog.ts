import type { RestParams } from './errors';
import { maskedAddress, maskedJson } from './masking';
import type { Headers } from './wireForm';

type Request = { functionName?: string; endPoint: string; params?: RestParams };

let logResponse: (entry: { title: string; message: string }) => void = () => {};

export function SetRestResponseLogger(logger: typeof logResponse): void {
  logResponse = logger;
}

const entitled = (functionName?: string) => functionName ?? 'unknownFunction';

export function logRequest(method: string, { functionName, endPoint, params }: Request, headers: Headers): void {
  const name = entitled(functionName);
  const address = maskedAddress(endPoint);
  const onTwoLines = method === 'GET' || method === 'PUT';
  logResponse({
    title: `[@W=bold~[START API - ${method}]] [@W=bold~${name}]${onTwoLines ? `\n[@W=bold~URL] : ${address}` : ` : ${address}`}`,
    message: `[@W=bold~HEADERS] :${maskedJson(headers, 'headers')}\n[@W=bold~PARAMS] :${maskedJson(params ?? {}, 'params')}`,
  });
}

export function logResult(isSuccess: boolean, functionName: string | undefined, delay: number, result: unknown): void {
  const [colour, word] = isSuccess ? ['blue', 'SUCCESS'] : ['red', 'FAILED'];
  logResponse({
    title: `[@C=${colour}@W=bold~[${word} API]] [@W=bold~${entitled(functionName)}] [@C=red@W=bold~(${delay}ms)]`,
    message: `[@W=bold~RESPONSE] : ${maskedJson(result, 'answer')}`,
  });
}
