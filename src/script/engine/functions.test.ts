/*
 * Follows function blocks from script data to the command that they reach, with the recording
 * world in place of the app. The tests deal with two moments: the walk that fills in a script, and
 * the later run of a bound call, which resolves its props anew. They also fix what the walk must
 * leave open for a node's own drawing and which props win when an argument is given.
 */
import { scriptWorld } from './fixture';
import { ExcuteDynamicFunction, GetDynamicFunction, ParseValueFromData } from './functions';

const world = scriptWorld();
// New lists on the same record: the fixture looks them up at each call, so they are the ones that
// get filled.
beforeEach(() => {
  world.ran = [];
  world.opened = [];
  world.logged = [];
});

test('a value typed after the first drawing reaches the command', () => {
  const host: any = {};
  const button: any = {
    component: 'Button',
    style: { color: { TARGET_DATA_KEY: 'tint' } },
    appFunction: { functionName: 'Register', props: { params: { code: { TARGET_DATA_KEY: 'code' } } } },
  };
  const draw = () => {
    ParseValueFromData({ script: button, target: host, drawing: true });
    return GetDynamicFunction({ scriptBlock: button, target: host });
  };
  let press = draw();
  host.code = 'A';
  press = draw();
  // No drawing follows this change. The press was bound while the code was 'A' and must still send
  // 'AB', so its props may be resolved neither by the walk nor at binding.
  host.code = 'AB';
  press();
  expect(world.ran[0].slice(0, 2)).toEqual(['Register', { params: { code: 'AB' }, value: {} }]);
  // The style belongs to the drawing itself and is resolved at once, so a missing colour leaves
  // the key with undefined.
  expect(button.style).toStrictEqual({ color: undefined });
});

test('calls inside the props of a drawn node keep what is not there yet', () => {
  const timer: any = {
    props: {
      onFinished: {
        appFunction: { functionName: 'F', props: { a: { TARGET_DATA_KEY: 'a' }, b: { TARGET_DATA_KEY: 'b' } } },
      },
    },
  };
  ParseValueFromData({ script: timer, datas: { a: 1 }, target: {}, drawing: true });
  // `a` is in the data and is filled in. `b` is not found yet, and its block has to stay, or the
  // call could never read it later.
  expect(timer.props.onFinished.appFunction.props).toEqual({ a: 1, b: { TARGET_DATA_KEY: 'b' } });
});

test('a node inside a script keeps what only its own screen can fill in, with and without functions', () => {
  const text = (key: string) => ({
    component: 'Text',
    text: { TARGET_DATA_KEY: key },
    props: { at: { TARGET_DATA_KEY: key, defaultValue: 0, functionString: 'return value + 1' } },
  });
  for (const parseFunction of [true, false]) {
    // The same missing key stands in two places. The title belongs to this script and becomes
    // undefined; inside the node the block stays whole, and even its default of 0 is not put in,
    // as the value may be there when the node is drawn.
    const script: any = { valueText: { child: { scripts: text('end_time') } }, title: { TARGET_DATA_KEY: 'end_time' } };
    ParseValueFromData({ script, datas: { plan: 1 }, target: {}, parseFunction });
    expect(script).toStrictEqual({ valueText: { child: { scripts: text('end_time') } }, title: undefined });
  }
  // Children are drawn, and filled in, by the node itself.
  const drawn: any = { component: 'View', children: [text('plan')] };
  ParseValueFromData({ script: drawn, datas: { plan: 1 }, drawing: true });
  // The data does hold `plan`, yet the child keeps its block: the walk over a drawn node does not
  // go into its children.
  expect(drawn.children).toEqual([text('plan')]);
});

test('a chain of calls reads each value at its own moment', () => {
  const host: any = {
    fields: { email: 'a@b.kr' },
    // Stores the whole answer under `answer`, which is where the follow-up looks for
    // `answer^data`. The follow-up must therefore be resolved after this call and not together
    // with it.
    Keep({ key, value }: any) {
      host[key] = value;
    },
  };
  const submit = GetDynamicFunction({
    target: host,
    scriptBlock: {
      appFunction: {
        functionName: 'Request',
        props: {
          params: { TARGET_DATA_KEY: 'fields' },
          successed: {
            targetFunction: {
              functionName: 'Keep',
              props: { key: 'answer' },
              nextActions: {
                appFunction: { functionName: 'Open', props: { data: { TARGET_DATA_KEY: 'answer^data' } } },
              },
            },
          },
        },
      },
    },
  });
  // The second round shows that nothing of the first is kept: the same `submit` has to deliver
  // 'second' to the follow-up.
  for (const answer of ['first', 'second']) {
    submit();
    const [, props] = world.ran.at(-1)!;
    expect(props.params).toEqual({ email: 'a@b.kr' });
    props.successed({ data: answer });
    // The follow-up is run without an argument, so `value` is the empty record that app commands
    // get by default.
    expect(world.ran.at(-1)!.slice(0, 2)).toEqual(['Open', { data: answer, value: {} }]);
  }
});

test('a value in the block reaches the command, and only an argument that is there takes its place', () => {
  const host = { Keep: jest.fn() };
  const call = { functionName: 'Keep', props: { key: 'terms', value: true } };
  const press = GetDynamicFunction({ scriptBlock: { appFunction: call } });
  const pressOwn = GetDynamicFunction({ scriptBlock: { targetFunction: call }, target: host });
  const open = GetDynamicFunction({
    scriptBlock: { navigateAction: { functionName: 'Go', props: { properties: call.props } } },
  });
  // Nothing and a press event both count as no argument, so the block's true stays. False is a
  // real argument and replaces it, in all three kinds of call.
  for (const argument of [undefined, { nativeEvent: {} }, false]) {
    for (const run of [press, pressOwn, open]) run(argument);
  }
  const values = [true, true, false];
  expect(world.ran.map(([, props]) => props.value)).toEqual(values);
  expect(host.Keep.mock.calls.map(([props]) => props.value)).toEqual(values);
  expect(world.opened.map(({ props }) => props.properties.value)).toEqual(values);
});

test('nodes and rich follow-ups inside props are not mistaken for calls', () => {
  // Has a component and is thus a node, which keeps its call as data for its own drawing.
  const child = { component: 'Button', appFunction: { functionName: 'Later', props: { x: { TARGET_DATA_KEY: 'x' } } } };
  // The delay beside the call makes this a follow-up record. Binding it to a callable would lose
  // the delay.
  const nextActions = { delay: 500, appFunction: { functionName: 'Then' } };
  const script: any = { child, inner: { appFunction: { functionName: 'Now' } }, nextActions };
  ParseValueFromData({ script, target: {}, parseFunction: true });
  expect(script.child).toEqual(child);
  expect(script.nextActions).toEqual(nextActions);
  expect(script.inner).toBeInstanceOf(Function);
});

test('bound and run at once, the order of the function keys is reversed', () => {
  const host = { Own: jest.fn(() => 'own') };
  // Holds two calls, so the result shows which key is looked at first. Both props have a `b`,
  // which shows whether block or argument wins.
  const block = {
    targetFunction: { functionName: 'Own', props: { a: 1, b: 1 } },
    appFunction: { functionName: 'App', props: { a: 1, b: 1 }, nextActions: { delay: 1 } },
    analyticsKey: 'Pressed',
  };
  // A bound call prefers the app function even though a target is there, and the argument lies
  // over the props: b becomes 2.
  GetDynamicFunction({ scriptBlock: block, target: host })({ b: 2 });
  expect(world.ran).toEqual([['App', { a: 1, b: 2, value: { b: 2 } }, { delay: 1 }]]);
  expect(world.logged).toEqual(['Pressed']);
  expect(host.Own).not.toHaveBeenCalled();

  // Run at once, the target function comes first, its result is handed back, and the params still
  // win over the props.
  expect(ExcuteDynamicFunction({ function: block, target: host, params: { b: 2 } })).toBe('own');
  expect(host.Own).toHaveBeenCalledWith({ a: 1, b: 2 });
  ExcuteDynamicFunction({ function: block, params: { b: 2, c: 3 } });
  // Without a target the app function is next, and here the block's own props win: b stays 1,
  // while c is added from the params. Index 1 is right because the target call left nothing in
  // this list.
  expect(world.ran[1][1]).toEqual({ a: 1, b: 1, c: 3 });
  ExcuteDynamicFunction({ function: { navigateAction: { functionName: 'Go' } }, params: { c: 3 } });
  // For a screen the params go into `properties`, one level deeper than for a command.
  expect(world.opened).toEqual([{ functionName: 'Go', props: { properties: { c: 3 } } }]);
});
