const SERVERS = new Set(['staging', 'pre', 'test']);

/** The app's server types differ by a first path segment only. */
export function splitServer(path: string): { server: string; path: string } {
  const first = path.split('/', 2)[1];
  return SERVERS.has(first) ? { server: first, path: path.slice(first.length + 1) || '/' } : { server: '', path };
}

/**
 * Values of the places of a pattern such as "/trips/{order}/pause", or nothing when the path does not fit. A last
 * place "{rest*}" takes everything that is left.
 */
export function matchPath(pattern: string, path: string): Record<string, string> | undefined {
  const wanted = pattern.split('/');
  const found = path.split('/');
  const values: Record<string, string> = {};
  for (const [index, part] of wanted.entries()) {
    if (index >= found.length) return undefined;
    const isRest = part.endsWith('*}');
    const raw = isRest ? found.slice(index).join('/') : found[index];
    if (!part.startsWith('{')) {
      if (raw !== part) return undefined;
      continue;
    }
    if (raw === '') return undefined;
    try {
      values[part.slice(1, isRest ? -2 : -1)] = decodeURIComponent(raw);
    } catch {
      // A page address may come with a place that nobody has filled in, such as "%1$s".
      if (!isRest) return undefined;
      values[part.slice(1, -2)] = raw;
    }
    if (isRest) return values;
  }
  return wanted.length === found.length ? values : undefined;
}
