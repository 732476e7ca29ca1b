import { useEffect, useRef, useState } from 'react';

/** The latest address that the caller has agreed to. A refused one was handed to somebody else and changes nothing. */
export function useAllowedUrl(url: string | undefined, mayLoad?: (url: string) => boolean): string | undefined {
  const ask = useRef(mayLoad);
  const [allowed, setAllowed] = useState(mayLoad ? undefined : url);
  useEffect(() => {
    ask.current = mayLoad;
  });
  useEffect(() => {
    if (url === undefined || (ask.current?.(url) ?? true)) setAllowed(url);
  }, [url]);
  return allowed;
}
