import type { ComponentType, ReactNode } from 'react';
import type { Dispatchable } from '#core/store/actions.ts';

/** A table of tokens, and what shows each of them. */
export interface AtomDemo {
  readonly title: string;
  /** Markdown. */
  readonly doc?: string | undefined;
  readonly values: Readonly<Record<string, unknown>>;
  readonly demo: (token: { readonly name: string; readonly value: unknown }) => ReactNode;
}

interface TypedAtomDemo<Name extends string, Value> {
  readonly title: string;
  readonly doc?: string;
  readonly values: Readonly<Record<Name, Value>>;
  readonly demo: (token: { readonly name: Name; readonly value: Value }) => ReactNode;
}

/** A demo is only ever given the names and values of its own table, which the type of the result can't say. */
export function makeAtomDemo<Name extends string, Value>(demo: TypedAtomDemo<Name, Value>): AtomDemo {
  return demo as unknown as AtomDemo;
}

export interface StyleGuideItem {
  readonly title: string;
  readonly Component: ComponentType<Record<never, never>>;
}

export interface StyleGuideSection {
  readonly title: string;
  readonly data: readonly StyleGuideItem[];
}

/** Entries of the side menu that do something instead of showing an item. */
export interface StyleGuideMenuSection {
  readonly title: string;
  readonly data: readonly { readonly title: string; readonly action: Dispatchable }[];
}
