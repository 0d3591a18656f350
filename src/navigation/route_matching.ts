import pathToRegexp from 'path-to-regexp';

/**
 * Every screen is addressed by a path, as on the web. A pattern is literal text with parameters (":id(\d+)", optional
 * with "?", repeated with "*"); a route says which pattern a path matched.
 */
export interface Route {
  readonly path: string;
  /** The very texts of the path, still percent-encoded. */
  readonly routeParams: Readonly<Record<string, string>>;
}

export type Matcher = (path: string | null | undefined) => Route;

/**
 * Matches a path with the first pattern that it begins with, up to its end or a "/": so a pattern also takes every page
 * below its own, and a longer pattern has to stand before the one that it extends.
 */
export function makeMatcher(patterns: readonly string[], defaultPath: string): Matcher {
  const defaultRoute: Route = { path: defaultPath, routeParams: {} };
  const rows = patterns.map((pattern) => ({ pattern, beginning: literalBeginning(pattern) }));
  return (path) => {
    if (path == null) return defaultRoute;
    for (const { pattern, beginning } of rows) {
      // Nearly all patterns fall out here, and are never compiled.
      if (!path.startsWith(beginning)) continue;
      const match = regexpOf(pattern).exec(path);
      if (match) return { path: pattern, routeParams: readParams(regexpOf(pattern), match) };
    }
    return defaultRoute;
  };
}

/** The text up to the first parameter or "*"; a "/" at its end may be missing in the path. */
function literalBeginning(pattern: string): string {
  return pattern.replace(/(\/?:\w|\*|\/$).*$/, '');
}

const regexps = new Map<string, pathToRegexp.PathRegExp>();

function regexpOf(pattern: string): pathToRegexp.PathRegExp {
  let regexp = regexps.get(pattern);
  if (!regexp) {
    regexp = pathToRegexp(pattern, { end: false, sensitive: true });
    regexps.set(pattern, regexp);
  }
  return regexp;
}

function readParams(regexp: pathToRegexp.PathRegExp, match: RegExpExecArray): Readonly<Record<string, string>> {
  const params: Record<string, string> = {};
  regexp.keys.forEach(({ name }, i) => {
    const text = match[i + 1];
    // A "*" of its own is numbered: it has no name to be read by.
    if (typeof name === 'string' && text !== undefined) params[name] = text;
  });
  return params;
}

type PathValue = number | string;

/** The parameters that a pattern asks for, read from its text. */
export type PathParams<Pattern extends string> = string extends Pattern
  ? Readonly<Record<string, PathValue | readonly PathValue[] | undefined>>
  : Simplify<ParamsOfSegments<Pattern>>;

type Simplify<T> = { readonly [K in keyof T]: T[K] };
type ParamsOfSegments<P extends string> = P extends `${infer Segment}/${infer Rest}`
  ? ParamOf<Segment> & ParamsOfSegments<Rest>
  : ParamOf<P>;
type ParamOf<Segment extends string> = Segment extends `${string}:${infer Param}`
  ? Param extends '*'
    ? unknown
    : Param extends `${infer Name}?`
      ? { [K in WithoutRestriction<Name>]?: PathValue | undefined }
      : Param extends `${infer Name}*`
        ? { [K in WithoutRestriction<Name>]?: PathValue | readonly PathValue[] | undefined }
        : { [K in WithoutRestriction<Param>]: PathValue }
  : unknown;
type WithoutRestriction<Param extends string> = Param extends `${infer Name}(${string}` ? Name : Param;

const compiled = new Map<string, (params?: object) => string>();

/** The function that fills a pattern; each value is percent-encoded as one segment. */
export function compile(pattern: string): (params?: object) => string {
  let fill = compiled.get(pattern);
  if (!fill) {
    const fillNumbered = pathToRegexp.compile(pattern);
    // A "*" of its own is literal text here; the library asks for its value under its number.
    fill = (params) => fillNumbered({ 0: '*', ...params });
    compiled.set(pattern, fill);
  }
  return fill;
}

export function makePath<Pattern extends string>(
  pattern: Pattern,
  ...[params]: object extends PathParams<Pattern> ? [params?: PathParams<Pattern>] : [params: PathParams<Pattern>]
): string {
  return compile(pattern)(params);
}
