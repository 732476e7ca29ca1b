import { render } from '@testing-library/react-native';
import { createRef, type ReactNode } from 'react';
import { ClassExtention, ExtentClass } from '../../../../src/foundation/extension';
import { backKey } from '../../../../src/platform/backKey';
import type { Navigation } from './host';
import { SafeMountComponent } from './SafeMountComponent';

let log: string[];
beforeEach(() => {
  log = [];
});

type Props = { navigation?: Navigation; children?: ReactNode };

class Screen extends SafeMountComponent<Props, { text: string }> {
  static componentName = 'StackViewer';
  state = { text: 'first' };
  render(): ReactNode {
    return this.props.children ?? this.state.text;
  }
}

const noted = (name: string) => (route: string) => void log.push(`${name} ${route}`);

function pageNamed(routeName: string | undefined, params: Record<string, unknown> = {}) {
  const listeners = new Map<string, () => void>();
  const navigation: Navigation = {
    navigate: () => {},
    goBack: () => {},
    getParam: (name) => params[name],
    addListener: (event, listener) => {
      listeners.set(event, listener);
      return { remove: () => void log.push(`removed ${event}`) };
    },
    state: { routeName, params },
  };
  return { navigation, emit: (event: string) => listeners.get(event)?.() };
}

test('hooks and clean-ups of a screen run in order, those of its extensions in the order of merging', () => {
  const extension = (name: string) =>
    class extends ClassExtention {
      extentionDidMount = () => {
        log.push(`${name} mounted`);
        return () => log.push(`${name} cleaned`);
      };
    };
  class Extended extends Screen {
    constructor(props: Props) {
      super(props);
      ExtentClass(this, extension('A'));
      ExtentClass(this, extension('B'));
    }
    didMount = () => {
      log.push('mounted');
      return () => log.push('cleaned') as unknown as void;
    };
  }
  const names = ['componentDidMountFn', 'componentWillUnmountFn', 'navigationGoBackFinished', 'componentDidFocusFn'];
  const page = pageNamed('StackViewer3', Object.fromEntries(names.map((name) => [name, noted(name)])));
  const screen = render(<Extended navigation={page.navigation} />);
  page.emit('didFocus');
  screen.unmount();
  expect(log).toEqual([
    'componentDidMountFn StackViewer3',
    'mounted',
    'A mounted',
    'B mounted',
    'componentDidFocusFn StackViewer3',
    'removed willFocus',
    'removed didFocus',
    'removed willBlur',
    'removed didBlur',
    'componentWillUnmountFn StackViewer3',
    'navigationGoBackFinished StackViewer3',
    'cleaned',
    'A cleaned',
    'B cleaned',
  ]);
});

test('a hook or clean-up that fails leaves the app standing and the others running', () => {
  const fail = () => {
    throw new Error('offline');
  };
  class Failing extends Screen {
    didMount = () => {
      this.addUnmountedCaller(fail);
      this.addUnmountedCaller(() => log.push('cleaned'));
      this.setState({ text: 'drawn' }, fail);
    };
  }
  const page = pageNamed('StackViewer1', { componentDidMountFn: fail, componentWillUnmountFn: fail });
  const screen = render(<Failing navigation={page.navigation} />);
  expect(screen.toJSON()).toBe('drawn');
  screen.unmount();
  expect(log.at(-1)).toBe('cleaned');
});

test.each([
  ['StackViewer3', 1],
  ['Stack', 1],
  [undefined, 1],
  ['PopupViewer1', 0],
])('on route %s the hooks of the opener run %i times', (routeName, times) => {
  const page = pageNamed(routeName, { componentDidMountFn: noted('mounted') });
  render(<Screen navigation={page.navigation} />);
  expect(log).toHaveLength(times);
});

test('a change of state outside the mounted time is dropped', () => {
  const callback = jest.fn();
  const held = createRef<Eager>();
  class Eager extends Screen {
    constructor(props: Props) {
      super(props);
      this.setState({ text: 'too early' }, callback);
    }
  }
  const screen = render(<Eager ref={held} />);
  const late = held.current;
  expect(screen.toJSON()).toBe('first');
  screen.unmount();
  late?.setState({ text: 'too late' }, callback);
  late?.forceUpdate(callback);
  expect(callback).not.toHaveBeenCalled();
});

test('the back key asks the inner component first, and no covered page', () => {
  const handler = (name: string, handles: boolean) =>
    class extends Screen {
      onBackPress = () => {
        log.push(name);
        return handles;
      };
    };
  const [Outer, Inner, Covered] = [handler('outer', true), handler('inner', false), handler('covered', true)];
  const below = pageNamed('Main');
  render(
    <>
      <Outer>
        <Inner />
      </Outer>
      <Covered navigation={below.navigation} />
    </>,
  );
  below.emit('willBlur');
  expect(backKey.press()).toBe(true);
  expect(log).toEqual(['inner', 'outer']);
});
