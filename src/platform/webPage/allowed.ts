import { useEffect, useRef, useState } from 'react';

/** The address once the caller has agreed to it. A refused address was handed to somebody else and shows nothing. */
export function useAllowedUrl(url: string | undefined, mayLoad?: (url: string) => boolean): string | undefined {
  const ask = useRef(mayLoad);
  const [allowed, setAllowed] = useState(mayLoad ? undefined : url);
  useEffect(() => {
    ask.current = mayLoad;
  });
  useEffect(() => {
    setAllowed(url !== undefined && (ask.current?.(url) ?? true) ? url : undefined);
  }, [url]);
  return allowed;
}
