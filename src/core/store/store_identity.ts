/**
 * Numbers the stores, so that commands can recognise a foreign one.
 */
let flowsStoreCounter = 1;

export function incrementFlowsStoreCounter(): void {
  flowsStoreCounter += 1;
}

export function getFlowsStoreId(): string {
  return `flows-store-${flowsStoreCounter}`;
}
