import type { ReactElement, ReactNode } from 'react';
import { isValidElement } from 'react';

const maxDepth = 3;
/** A picture as text says nothing after its kind. */
const maxDataLength = 24;

/** Any value as a person would write it in code: undefined, 'a text', { width: 100 }, <GlobalText />. */
export function formatValue(value: unknown, depth = 0): string {
  if (typeof value === 'string') return formatText(value);
  if (typeof value === 'function') return nameOf(value) ?? '() => …';
  if (typeof value !== 'object' || value === null) return String(value);
  if (isValidElement(value)) return formatElement(value, depth);
  // A component may be an object too.
  if (nameOf(value)) return String(nameOf(value));
  if (value instanceof Set || value instanceof Map) return formatValue([...value], depth);
  if (depth === maxDepth) return '…';
  if (Array.isArray(value)) return `[${value.map((entry) => formatValue(entry, depth + 1)).join(', ')}]`;
  const fields = Object.entries(value).map(([key, field]) => `${key}: ${formatValue(field, depth + 1)}`);
  return fields.length ? `{ ${fields.join(', ')} }` : '{}';
}

function formatText(text: string): string {
  if (text.startsWith('data:') && text.length > maxDataLength) return `'${text.slice(0, maxDataLength)}…'`;
  return `'${text.replaceAll('\n', '\\n')}'`;
}

function formatElement({ type, props }: ReactElement, depth: number): string {
  const name = typeof type === 'string' ? type : (nameOf(type) ?? 'Component');
  const { children } = props as { readonly children?: ReactNode };
  if (children === undefined) return `<${name} />`;
  const content = typeof children === 'string' ? children : depth === maxDepth ? '…' : formatValue(children, depth + 1);
  return `<${name}>${content}</${name}>`;
}

/** Only a component has a name that is still there after the build. */
function nameOf(component: unknown): string | undefined {
  const { displayName } = component as { readonly displayName?: unknown };
  return typeof displayName === 'string' ? displayName : undefined;
}
