import type { GlobalNavbarProps } from '#design_system/navigation_bars/navigation_bars_types.ts';

export interface InputOption<Value extends string | number = string | number> {
  readonly label: string;
  readonly sublabel?: string | undefined;
  readonly value: Value;
  readonly testID?: string | undefined;
}

export interface GlobalOptionSelectInputProps<Option extends InputOption = InputOption> {
  readonly options: readonly Option[];
  /** One of the objects in `options`, matched by identity. */
  readonly initialSelectedOption?: Option | undefined;
  readonly selectButtonText?: string | undefined;
  /** A method, so that a caller's handler may ask for its own kind of options. */
  onComplete?(option: Option): void;
}

export interface GlobalOptionSelectInputPageProps<Option extends InputOption = InputOption> {
  readonly inputProps: GlobalOptionSelectInputProps<Option>;
  readonly navbarProps?: GlobalNavbarProps | undefined;
  readonly pageTestID?: string | undefined;
}
