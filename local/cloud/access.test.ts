/*
 * Checks what a driver may still do for a former team-mate. Sessions are started directly, and the
 * askers made from them go to `mayActFor` or through a whole operation. The order of the sign-ins
 * is part of each case, since rights can come from earlier sessions.
 */
import { beforeAll, expect, test } from 'vitest';
import { documentTexts } from '#documents/documents.generated.ts';
import { worldNowMs } from '../world_clock.ts';
import { mayActFor } from './access.ts';
import { demoDrivers } from './demo/drivers.ts';
import { haulage } from './demo/organizations.ts';
import type { Asker } from './graphql_schema.ts';
import { prepareOperations, runOperation } from './operations.ts';
import { startSession } from './sessions.ts';

const { dana, eli, maria } = demoDrivers;

beforeAll(prepareOperations);

function signIn(phone: string | undefined, ...driverIds: number[]): Asker {
  return { session: startSession({ driverIds, phone }), nowMs: worldNowMs };
}

test('changes that a team left waiting are accepted from its members on that phone, and from nobody else', () => {
  // Has to start before the team's session: the same driver on the same phone is refused here,
  // because the team came later.
  const beforeTheTeam = signIn('cab', dana);
  signIn('cab', dana, eli);
  signIn(undefined, dana, eli);
  const askers = {
    'his team-mate, signed in there again': signIn('cab', dana),
    'her session of before they met': beforeTheTeam,
    'she on another phone': signIn('home', dana),
    'she on no known phone': signIn(undefined, dana),
    'the next driver on that phone': signIn('cab', maria),
  };
  // Eli is in none of these sessions himself, so a yes has to come from another one.
  const accepted = Object.entries(askers).filter(([, asker]) => mayActFor(eli, asker));
  expect(accepted.map(([who]) => who)).toEqual(['his team-mate, signed in there again']);
});

test('a driver cannot mail the logs of a former team-mate to herself', async () => {
  const mail = (asker: Asker) =>
    runOperation(
      {
        query: documentTexts.BrixDriverHosTransferLogsEmail,
        variables: {
          driverId: eli,
          orgId: haulage,
          emailRecipient: 'dana@haulage.example',
          emailSender: '',
          datafileVersion: false,
          isCanadaTransfer: false,
        },
      },
      asker,
    );
  await mail(signIn('truck', dana, eli));
  // The same mail has just gone through for the team, so only his absence can explain the refusal.
  // An earlier shared session is enough for queued changes, but not here.
  await expect(mail(signIn('truck', dana))).rejects.toThrow('is not signed in here');
});
