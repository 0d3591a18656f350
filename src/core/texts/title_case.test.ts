import { expect, test } from 'vitest';
import { getTitleCaseFromUpperCase } from '#core/texts/title_case.ts';

test('each word keeps its capital alone', () => {
  expect(getTitleCaseFromUpperCase("OFF-DUTY ÉTAT (DRIVER'S)")).toBe("Off-Duty État (Driver's)");
});
