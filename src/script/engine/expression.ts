/**
 * Script data may carry one expression over `value`, such as "return value > 0". It is interpreted
 * here and never run as program code, because it can arrive from the network.
 */
type Evaluate = (value: unknown) => unknown;

/**
 * Numbers arrive here already converted and texts without their quotes, so the parser tells the
 * text "return" from the word by its kind alone.
 */
type Token = { kind: 'number'; value: number } | { kind: 'text' | 'word' | 'sign'; value: string };

/**
 * The parser calls itself for each open bracket. This limit ends a text of endless brackets long
 * before the call stack would: the 61st level fails.
 */
const DEEPEST = 60;
const KEPT_EXPRESSIONS = 1000;
/**
 * Sticky, so a match must begin exactly where the last one ended and no unknown character is
 * skipped. The longer signs stand before the single ones; otherwise ">=" would be read as ">" and
 * leave a "=" that nothing matches.
 */
const TOKEN =
  /\s*(?:(\d+(?:\.\d+)?)|"((?:[^"\\]|\\[^])*)"|'((?:[^'\\]|\\[^])*)'|([A-Za-z_$][\w$]*)|(===|!==|>=|<=|[-+*/()<>.;]))/y;
/**
 * Narrower than Number(), which also takes forms such as "1e3" or "0x10". Here those are not
 * numbers.
 */
const DECIMAL = /^\s*[-+]?\d+(?:\.\d+)?\s*$/;

/** Thrown inside this file only; whoever asks gets "absent". */
const FAILED = new Error('expression failed');
function fail(): never {
  throw FAILED;
}

/**
 * Splits the whole text before parsing starts and fails at the first character that belongs to no
 * token. The end is trimmed because white space is only matched in front of a token.
 */
function tokensOf(text: string): Token[] {
  const tokens: Token[] = [];
  const source = text.trimEnd();
  // The pattern is shared by all calls and keeps its position after a successful run, so it has to
  // start from 0 again.
  TOKEN.lastIndex = 0;
  while (TOKEN.lastIndex < source.length) {
    const found = TOKEN.exec(source);
    if (!found) return fail();
    const [, number, double, single, word, sign] = found;
    // An empty quoted text is '' and not undefined, so it still becomes a text token.
    const quoted = double ?? single;
    if (number !== undefined) tokens.push({ kind: 'number', value: Number(number) });
    else if (quoted !== undefined) tokens.push({ kind: 'text', value: quoted.replace(/\\([^])/g, '$1') });
    else if (word !== undefined) tokens.push({ kind: 'word', value: word });
    else tokens.push({ kind: 'sign', value: sign });
  }
  return tokens;
}

/**
 * Converts for comparisons only; arithmetic does not use it. What is no number becomes NaN, with
 * which each ordering is false: an absent value is neither > 0 nor <= 0. Null counts as 0, so null
 * >= 0 is true.
 */
function asNumber(value: unknown): number {
  if (typeof value === 'number') return value;
  if (value === null || value === false || value === '') return 0;
  if (value === true) return 1;
  return typeof value === 'string' && DECIMAL.test(value) ? Number(value) : NaN;
}

/**
 * `ordered` is called while this table is built, above its own definition. That works because it
 * is a function declaration; as a const it would throw when the module loads.
 */
const COMPARISONS: Record<string, (left: unknown, right: unknown) => boolean> = {
  '===': (left, right) => left === right,
  '!==': (left, right) => left !== right,
  '>': ordered((a, b) => a > b),
  '<': ordered((a, b) => a < b),
  '>=': ordered((a, b) => a >= b),
  '<=': ordered((a, b) => a <= b),
};

function ordered(test: (a: string | number, b: string | number) => boolean) {
  return (left: unknown, right: unknown) =>
    typeof left === 'string' && typeof right === 'string' ? test(left, right) : test(asNumber(left), asNumber(right));
}

/**
 * Joins two texts or calculates with two numbers, without converting either: 'c' + 1 fails, and so
 * does '10' - 2. A result that is not finite fails too, such as 84000 / 0.
 */
function calculate(sign: string, left: unknown, right: unknown): unknown {
  if (sign === '+' && typeof left === 'string' && typeof right === 'string') return left + right;
  if (typeof left !== 'number' || typeof right !== 'number') return fail();
  const result = sign === '+' ? left + right : sign === '-' ? left - right : sign === '*' ? left * right : left / right;
  return Number.isFinite(result) ? result : fail();
}

/**
 * Only a record's own fields can be read, so `value.constructor` is undefined unless the data has
 * such a field. A missing field gives undefined, but a further step from there fails, as does a
 * step into a text or a list.
 */
function fieldOf(record: unknown, name: string): unknown {
  if (typeof record !== 'object' || record === null || Array.isArray(record)) return fail();
  return Object.prototype.hasOwnProperty.call(record, name) ? (record as Record<string, unknown>)[name] : undefined;
}

/**
 * Turns the text into nested closures that take the value later, so one parse serves many values.
 * The inner functions share the position `at` and go from weak to strong binding: comparison, sum,
 * product, sign, single operand.
 */
function parse(text: string): Evaluate {
  const tokens = tokensOf(text);
  let at = 0;
  let depth = 0;

  // Moves on only when the next token is one of these signs; otherwise the position stays, and the
  // caller can try something else.
  const takeSign = (...signs: string[]): string | undefined => {
    const token = tokens[at];
    if (token?.kind !== 'sign' || !signs.includes(token.value)) return undefined;
    at += 1;
    return token.value;
  };

  /** Operands of one level stay in a list: a long sum must not become a deep tree. */
  const chain = (operand: () => Evaluate, ...signs: string[]): Evaluate => {
    const first = operand();
    const rest: [string, Evaluate][] = [];
    for (let sign = takeSign(...signs); sign; sign = takeSign(...signs)) rest.push([sign, operand()]);
    if (!rest.length) return first;
    // Works from left to right: 10 - 2 - 3 * 2 first gives 8, then 8 - 6 = 2, the product being
    // one operand of the sum.
    return (value) => rest.reduce((left, [sign, right]) => calculate(sign, left, right(value)), first(value));
  };

  const expression = (): Evaluate => {
    const left = sum();
    // At most one comparison per level. In "1 < 2 < 3" the second sign is left over, and the check
    // at the end of the parse refuses the text.
    const sign = takeSign(...Object.keys(COMPARISONS));
    if (!sign) return left;
    const right = sum();
    return (value) => COMPARISONS[sign](left(value), right(value));
  };
  const sum = () => chain(product, '+', '-');
  const product = () => chain(unary, '*', '/');
  const unary = (): Evaluate => {
    // One minus at most: a second one reaches `primary` as a sign and fails. The minus is
    // calculated as 0 - operand, so it fails on a text.
    if (!takeSign('-')) return primary();
    const operand = primary();
    return (value) => calculate('-', 0, operand(value));
  };

  const primary = (): Evaluate => {
    if (takeSign('(')) {
      depth += 1;
      if (depth > DEEPEST) fail();
      const inner = expression();
      if (!takeSign(')')) fail();
      depth -= 1;
      return inner;
    }
    const token = tokens[at];
    at += 1;
    if (!token || token.kind === 'sign') return fail();
    if (token.kind !== 'word') return () => token.value;
    switch (token.value) {
      case 'true':
        return () => true;
      case 'false':
        return () => false;
      case 'null':
        return () => null;
      case 'undefined':
        return () => undefined;
      case 'value':
        // The one name that leads to data. Other words, such as the name of a global function, end
        // in the default and fail.
        return valueFields();
      default:
        return fail();
    }
  };

  const valueFields = (): Evaluate => {
    const names: string[] = [];
    while (takeSign('.')) {
      const token = tokens[at];
      at += 1;
      if (token?.kind !== 'word') return fail();
      names.push(token.value);
    }
    // Without a dot there are no names, and the value itself comes back, not a copy.
    return (value) => names.reduce(fieldOf, value);
  };

  if (tokens[0]?.kind === 'word' && tokens[0].value === 'return') at = 1;
  const whole = expression();
  takeSign(';');
  // Tokens left over mean that the text was understood only in part, so "1 2" is refused instead
  // of giving 1.
  return at === tokens.length ? whole : fail();
}

/**
 * Texts that do not parse are kept too, with undefined as their form. That is why the lookup asks
 * `has` first: a bad text is then not parsed again on each use.
 */
const parsed = new Map<string, Evaluate | undefined>();

function parsedForm(text: string): Evaluate | undefined {
  if (parsed.has(text)) return parsed.get(text);
  let form: Evaluate | undefined;
  try {
    form = parse(text);
  } catch {
    form = undefined;
  }
  // Starts anew when full, which costs no more than parsing the texts again and keeps the memory
  // bounded.
  if (parsed.size >= KEPT_EXPRESSIONS) parsed.clear();
  parsed.set(text, form);
  return form;
}

/** The expression's value; absent when the text does not parse or the evaluation fails. */
export function evaluateExpression(text: string, value: unknown): unknown {
  const form = parsedForm(text);
  if (!form) return undefined;
  try {
    return form(value);
  } catch {
    return undefined;
  }
}
