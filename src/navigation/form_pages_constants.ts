const formPages = new Set<string>();

/**
 * Marks a path in its app's table: on that page somebody types, chooses, photographs or signs what he has yet to save or send, so
 * nothing takes it from him by itself.
 */
export function form<Pattern extends string>(pattern: Pattern): Pattern {
  formPages.add(pattern);
  return pattern;
}

export const isFormPage = (pattern: string): boolean => formPages.has(pattern);
