/**
 * A team shares the phone's live queries. A result stays until the next one, without a network for hours: one that
 * names the other driver counts as none.
 */

interface NamedDriver {
  readonly id: number;
}

export function ifViewed<Driver extends NamedDriver>(
  driver: Driver | null | undefined,
  viewedId: number | undefined,
): Driver | undefined {
  return driver && !namesOtherDriver(driver, viewedId) ? driver : undefined;
}

export function namesOtherDriver(driver: NamedDriver | null | undefined, viewedId: number | undefined): boolean {
  return driver?.id !== undefined && viewedId !== undefined && driver.id !== viewedId;
}
