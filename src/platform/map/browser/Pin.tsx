import { Asset } from 'expo-asset';
import { useContext, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import type { Placed } from './pins';
import { SurfaceContext } from './surfaceContext';
import type { PinPictures, PinProps } from '../types';

/** A press that moved the map further than this was none. */
const TOLERANCE = 4;
const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 60_000;
const MIDDLE = { x: 0.5, y: 0.5 };

function addressOf(image: PinProps['image']): string {
  if (image === undefined || typeof image === 'string') return image ?? '';
  return typeof image === 'object' ? image.uri : Asset.fromModule(image).uri;
}

export async function fetchPinPictures(pictures: PinPictures): Promise<void> {
  const addresses = new Set(pictures.map(({ image }) => addressOf(image)));
  await Promise.all(
    [...addresses].map(
      (address) =>
        new Promise((settle) => {
          const picture = new Image();
          picture.addEventListener('load', settle);
          picture.addEventListener('error', settle);
          picture.src = address;
        }),
    ),
  );
}

/** Makes the element a button until the returned function is called. */
function listenForPresses(element: HTMLElement, press: () => void): () => void {
  const listening = new AbortController();
  const { signal } = listening;
  let down = { x: 0, y: 0 };
  element.addEventListener(
    'pointerdown',
    ({ clientX, clientY }) => {
      down = { x: clientX, y: clientY };
    },
    { signal },
  );
  element.addEventListener(
    'click',
    (event) => {
      // The map would take the press for one on the ground.
      event.stopPropagation();
      if (Math.hypot(event.clientX - down.x, event.clientY - down.y) <= TOLERANCE) press();
    },
    { signal },
  );
  element.addEventListener(
    'keydown',
    (event) => {
      if (event.key !== 'Enter' && event.key !== ' ') return;
      event.preventDefault();
      press();
    },
    { signal },
  );
  element.setAttribute('role', 'button');
  element.tabIndex = 0;
  return () => {
    listening.abort();
    element.removeAttribute('role');
    element.removeAttribute('tabindex');
  };
}

/** Pictures are written into the page directly: a thousand of them through React take twice as long. */
export function Pin({ ref, at, image, size, anchor = MIDDLE, zIndex = 0, opacity = 1, label, ...props }: PinProps) {
  const { onPress, children } = props;
  const surface = useContext(SurfaceContext);
  const pressed = useRef(onPress);
  const pin = useRef<Placed>(null);
  const [element] = useState(() => document.createElement('div'));
  const pressable = onPress !== undefined;
  const address = addressOf(image);

  useEffect(() => {
    pressed.current = onPress;
  });

  useEffect(() => {
    if (!surface) return;
    const added = surface.pins.add(element, at, anchor, zIndex);
    pin.current = added;
    return () => surface.pins.remove(added);
    // Place, anchor and order that follow are taken below.
    // oxlint-disable-next-line react/exhaustive-deps
  }, [surface, element]);

  useEffect(() => {
    if (pin.current) surface?.pins.move(pin.current, { latitude: at.latitude, longitude: at.longitude });
  }, [surface, at.latitude, at.longitude]);

  useEffect(() => {
    if (pin.current) surface?.pins.anchor(pin.current, { x: anchor.x, y: anchor.y });
  }, [surface, anchor.x, anchor.y]);

  useEffect(() => {
    if (pin.current) surface?.pins.arrange(pin.current, zIndex);
  }, [surface, zIndex]);

  useEffect(() => {
    if (!address) return undefined;
    const picture = document.createElement('img');
    picture.src = address;
    picture.alt = '';
    picture.draggable = false;
    // A picture of another shape than its place stays as it was drawn.
    picture.style.cssText = 'display:block;object-fit:contain';
    picture.width = size?.width ?? 0;
    picture.height = size?.height ?? 0;
    let pause = FIRST_PAUSE;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isReplaced = false;
    // A vehicle without its picture cannot be found, so a picture that a bad line has lost is asked for again.
    picture.addEventListener('error', () => {
      picture.style.visibility = 'hidden';
      timer = setTimeout(() => {
        picture.src = address;
      }, pause);
      pause = Math.min(pause * 2, LONGEST_PAUSE);
    });
    const show = () => element.replaceChildren(picture);
    picture.addEventListener('load', () => {
      picture.style.visibility = '';
      if (!isReplaced && !picture.parentNode) show();
    });
    // A marker that is pressed keeps the picture it has until the new one is there.
    if (picture.complete || !element.hasChildNodes()) show();
    return () => {
      isReplaced = true;
      clearTimeout(timer);
    };
  }, [element, address, size?.width, size?.height]);

  useEffect(() => (pressable ? listenForPresses(element, () => pressed.current?.()) : undefined), [element, pressable]);

  useEffect(() => {
    Object.assign(element.style, {
      opacity: String(opacity),
      pointerEvents: pressable ? 'auto' : 'none',
      cursor: pressable ? 'pointer' : '',
    });
    if (label) element.setAttribute('aria-label', label);
  }, [element, opacity, pressable, label]);

  useImperativeHandle(
    ref,
    () => ({
      moveTo(position, duration) {
        if (pin.current) surface?.pins.move(pin.current, position, duration);
      },
    }),
    [surface],
  );

  return children && !address ? createPortal(children, element) : null;
}
