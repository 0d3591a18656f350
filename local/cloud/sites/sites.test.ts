/*
 * Checks the camera sites from outside: who may see footage, whether playlists, downloads, stills
 * and events agree about gaps and the present, how activities are searched, and how cameras are
 * added. One cloud is built from the real route modules and asked in-process, without a network.
 * Footage goes through its HTTP routes, while the queries run straight through runOperation with a
 * session made for the person asking. A clock set by hand fixes the present, so expected times can
 * be written relative to START.
 */
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { BufferSource, Input, MP4 } from 'mediabunny';
import { beforeEach, describe, expect, test } from 'vitest';
import { CLOUD_WEB_HOST } from '#connection/hosts/deployment_constants.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import type { OperationTypes } from '#documents/documents.generated.ts';
import { documentTexts } from '#documents/documents.generated.ts';
import type { ResultOf } from '#documents/operations.ts';
import { PICTURE_HEIGHT, PICTURE_WIDTH, readStrip, stripPoints } from '../../sites/picture/picture_format.ts';
import { paintSiteStill } from '../../sites/picture/stills.ts';
import { detections, happeningAt } from '../../sites/schedule.ts';
import { demoCameras, demoSiteGateways, factoryLogin, getStandInCamera } from '../../sites/stand_in_cameras.ts';
import { beginWorldOn, worldNowMs } from '../../world_clock.ts';
import { demoDrivers } from '../demo/drivers.ts';
import { foods, haulage } from '../demo/organizations.ts';
import { siteCameras } from '../demo/sites.ts';
import type { DemoUser } from '../demo/users.ts';
import { demoUsers } from '../demo/users.ts';
import type { ArgsOf } from '../graphql_schema.ts';
import { runOperation } from '../operations.ts';
import { Refusal } from '../records.ts';
import { sockets } from '../routes/sites.ts';
import type { ReceivedRequest } from '../server.ts';
import { loadCloudRoutes, startCloud } from '../server.ts';
import type { Session } from '../sessions.ts';
import { nobody, sessionCookie, startSession } from '../sessions.ts';
import { scanStillPath } from './camera_setup.ts';
import { cloudStillsPath, periodOfRange, rangeOfPeriod, streamPath, visionServerPath } from './site_footage.ts';

const cloud = startCloud(await loadCloudRoutes());
const [SECOND, MINUTE, HOUR] = [MILLISECONDS_IN_SECOND, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_HOUR];
/**
 * Date.UTC counts months from 0, so the 5 is June.
 */
const START = Date.UTC(2024, 5, 3, 18, 30);
const { depot, garyYard } = demoSiteGateways;
const { loadingDock, backDoor, garyGate, coldStore, lobby } = demoCameras;
/**
 * Must match the gap that the demo data gives the back door: it runs from 17:50 to 18:10 UTC, and
 * the present is 18:30.
 */
const gap = { startMs: START - 40 * MINUTE, endMs: START - 20 * MINUTE };
let nowMs: number;

// The world gets a function that reads the variable afresh, so a test can move time on by adding
// to nowMs. Setting it back here keeps that from reaching the next test.
beforeEach(() => {
  nowMs = START;
  return beginWorldOn(() => nowMs);
});

type Person = DemoUser | 'a driver' | 'nobody';

/**
 * Except for nobody, each call starts a new session, so two requests by one person don't share a
 * cookie.
 */
function sessionOf(person: Person): Session {
  if (person === 'nobody') return nobody;
  return startSession(person === 'a driver' ? { driverIds: [demoDrivers.maria] } : { userId: demoUsers[person] });
}

/**
 * Bypasses HTTP and the routes. A refusal comes out as a rejected promise, which the tests on
 * adding cameras rely on.
 */
async function ask<Name extends keyof OperationTypes>(name: Name, variables: ArgsOf<Name>, person: Person = 'ines') {
  const asker = { session: sessionOf(person), nowMs: worldNowMs };
  return JSON.parse(await runOperation({ query: documentTexts[name], variables }, asker)) as ResultOf<Name>;
}

/**
 * Builds by hand what the server would read from the wire. The cookie header gets the whole
 * "Set-Cookie" text, which findSession accepts; for nobody the id in it is empty and finds no
 * session.
 */
function requestOf(address: string, person: Person): ReceivedRequest {
  const { hostname, pathname: path, searchParams: query } = new URL(address, `https://${CLOUD_WEB_HOST}`);
  const headers = { cookie: sessionCookie(sessionOf(person)) };
  const readBody = async () => Buffer.alloc(0);
  return { method: 'GET', hostname, path, query, headers, phone: undefined, readBody, nowMs: worldNowMs };
}

async function get(address: string, person: Person = 'ines') {
  // A route may leave out its status, which then means 200, as it does when the server sends the
  // answer.
  const { status = 200, body = '' } = (await cloud.respond(requestOf(address, person))) ?? {};
  return { status, body: Buffer.from(body) };
}

/**
 * The file name holds the start and the length of the clip, not its end.
 */
const downloadOf = (cameraId: number, startMs: number, durationMs: number) =>
  `${visionServerPath(depot)}/rest/download/camera_devices/${cameraId}/streams/${cameraId}/${startMs}-${durationMs}.mp4`;

/**
 * Parses the bytes as MP4, so an answer that isn't a playable container fails here too.
 */
const secondsOf = (file: Buffer) => new Input({ source: new BufferSource(file), formats: [MP4] }).computeDuration();

describe('footage', () => {
  const stream = streamPath(depot, loadingDock);

  // The addresses must be good ones, as ines has to get 200 from each; otherwise the refusals of
  // the others would prove nothing. Camera 111 is on the depot's network but not added, so its
  // still is reached by the scan path.
  test.each([
    `${stream}/stream.m3u8?res=low`,
    `${stream}/head.mp4`,
    `${stream}/pieces/${START - HOUR}-3.m4s`,
    `${stream}/stills?time_ms=${START - HOUR}&resolution=1`,
    `${stream}/stills/latest`,
    downloadOf(loadingDock, START - HOUR, SECOND),
    `${cloudStillsPath(haulage, loadingDock)}/proximal?timestamp_ms=${START}&resolution=1`,
    `${cloudStillsPath(haulage, loadingDock)}/segments/${START - HOUR}-${30 * MINUTE}.mp4`,
    scanStillPath(depot, 111),
  ])('%s is for the users of the site alone', async (address) => {
    const people = ['ines', 'lena', 'a driver', 'nobody'] as const;
    const answers = await Promise.all(people.map((person) => get(address, person)));
    // Promise.all keeps the order of the people, so the first status is that of ines, whatever
    // answer came first.
    expect(answers.map(({ status }) => status)).toEqual([200, 403, 403, 403]);
  });

  // All of these are asked by ines, who may watch the depot, so it is the address that gets
  // refused and not the person. Some rows sit right at a limit: START + 1 is one millisecond into
  // the future, and HOUR + 1 is one millisecond too long for a download.
  test.each([
    ['another organization’s camera through an own gateway', `${streamPath(depot, coldStore)}/stream.m3u8`, 404],
    [
      'another organization’s still through the own one',
      `${cloudStillsPath(haulage, coldStore)}/proximal?timestamp_ms=1`,
      404,
    ],
    ['a camera that nobody has added', `${streamPath(depot, 111)}/stream.m3u8`, 404],
    ['a gateway that is offline', `${streamPath(garyYard, garyGate)}/stream.m3u8`, 503],
    ['a playlist in a gap', `${streamPath(depot, backDoor)}/stream.m3u8?seek_time_ms=${gap.startMs}`, 404],
    ['a playlist in the future', `${stream}/stream.m3u8?seek_time_ms=${START + 1}`, 404],
    ['a piece of the future', `${stream}/pieces/${START}-1.m4s`, 404],
    ['a garbled time', `${stream}/stream.m3u8?seek_time_ms=1e9`, 400],
    ['an empty download', downloadOf(loadingDock, START - HOUR, 0), 400],
    ['a download that ends in the future', downloadOf(loadingDock, START - SECOND, 2 * SECOND), 400],
    ['a download of over an hour', downloadOf(loadingDock, START - 2 * HOUR, HOUR + 1), 400],
    ['a download of a gap', downloadOf(backDoor, gap.startMs, MINUTE), 404],
  ])('%s is refused', async (_, address, status) => expect((await get(address)).status).toBe(status));

  test('every still spells its camera and its second, however it was compressed', async () => {
    // Ten moments for each camera, 61 seconds apart, so that from one to the next both the minute
    // and the second change. A camera with id 3 would be painted 180, 241 and 302 seconds after
    // START, and so on.
    const moments = Object.values(demoCameras).flatMap((id) =>
      Array.from({ length: 10 }, (_, i) => ({ streamId: id, timeMs: START + (id * 60 + i * 61) * SECOND })),
    );
    const readings = moments.map(async ({ streamId, timeMs }) => {
      const still = await loadImage(Buffer.from(await paintSiteStill(getStandInCamera(streamId), timeMs)));
      const pen = createCanvas(PICTURE_WIDTH, PICTURE_HEIGHT).getContext('2d');
      // Drawn at the full picture size, because the strip's points are given in those coordinates.
      pen.drawImage(still, 0, 0, PICTURE_WIDTH, PICTURE_HEIGHT);
      // Takes one pixel at each point of the strip, and of its four bytes just the first, the red
      // one.
      return readStrip(stripPoints().map(({ x, y }) => pen.getImageData(x, y, 1, 1).data[0] ?? 0));
    });
    // The reading may hold more than the camera and the time; those two have to match.
    expect(await Promise.all(readings)).toEqual(moments.map((moment) => expect.objectContaining(moment)));
  });

  test('the socket opens for the users of the site alone', () => {
    // Asks the route's own check without a handshake. Were there no such route or check, the
    // result would be undefined and vera would be missing from the list, so the test would fail.
    const opensFor = (person: Person) => {
      return sockets[0]?.isAllowed?.({ ...requestOf('/', person), params: { gatewayId: String(depot) } });
    };
    expect((['vera', 'lena', 'a driver', 'nobody'] as const).filter(opensFor)).toEqual(['vera']);
  });

  // In an HLS playlist each EXTINF line gives the seconds of one segment, and the ENDLIST tag says
  // that no more will follow. The sum is therefore the footage on offer from the seek time on.
  async function readPlaylist(cameraId: number, seekTimeMs: number) {
    const text = String((await get(`${streamPath(depot, cameraId)}/stream.m3u8?seek_time_ms=${seekTimeMs}`)).body);
    const lengths = [...text.matchAll(/#EXTINF:([\d.]+)/g)].map(([, seconds]) => Number(seconds) * SECOND);
    return { lengthMs: lengths.reduce((sum, ms) => sum + ms, 0), hasEnd: text.includes('#EXT-X-ENDLIST') };
  }

  test('a recorded playlist ends at a gap or after two hours, and else grows with the time', async () => {
    // The seek lies 4.5 seconds before the gap, and the playlist stops exactly there.
    expect(await readPlaylist(backDoor, gap.startMs - 4500)).toEqual({ lengthMs: 4500, hasEnd: true });
    // Five hours of footage lie ahead, of which one playlist offers two.
    expect(await readPlaylist(loadingDock, START - 5 * HOUR)).toEqual({ lengthMs: 2 * HOUR, hasEnd: true });
    expect(await readPlaylist(loadingDock, START - 500)).toEqual({ lengthMs: 2 * SECOND, hasEnd: false });
    nowMs += MINUTE;
    // The clock has moved by 60 seconds and the same playlist has grown by as much, from 2 to 62,
    // still without an end.
    expect(await readPlaylist(loadingDock, START - 500)).toEqual({ lengthMs: 62 * SECOND, hasEnd: false });
  });

  test('a download keeps its length where it runs into a gap', async () => {
    // Just the first 5 of the 42 seconds have footage; the other 37 lie in the gap and still count
    // towards the length of the file.
    const { body } = await get(downloadOf(backDoor, gap.startMs - 5 * SECOND, 42 * SECOND));
    expect(await secondsOf(body)).toBeCloseTo(42);
  });

  test('gaps, videos of stills, the closest still and the events tell the same story', async () => {
    // Reaches from 90 minutes before the present to 90 minutes after it, so the answers also show
    // how the future is treated.
    const window = { orgId: haulage, streamId: backDoor, startMs: START - 90 * MINUTE, durationMs: 3 * HOUR };
    const periods = await ask('BrixWorkforceVideoUnavailableFootagePeriods', window);
    // The gap alone is reported: the hour and a half still to come doesn't count as unavailable
    // footage.
    expect(periods.organization?.cameraStream?.unavailableFootagePeriods).toEqual([periodOfRange(gap)]);

    const { organization } = await ask('BrixWorkforceVideoSeamlessSegments', window);
    const segments = organization?.cameraStream?.stillsH264Playlist ?? [];
    // In minutes from START: the first segment runs from -90 for 50 minutes up to the gap at -40,
    // the second from the gap's end at -20 up to the present.
    expect(segments.map((one) => [(one.startTimeMs - START) / MINUTE, one.displayedDurationMs / MINUTE])).toEqual([
      [-90, 50],
      [-20, 20],
    ]);
    for (const { urlPathname, actualDurationMs } of segments) {
      // A file plays for its actual duration, which is kept apart from the displayed duration, the
      // stretch of time that it covers.
      expect(await secondsOf((await get(urlPathname)).body)).toBeCloseTo(actualDurationMs / SECOND);
    }

    // The target lies inside the gap, 1 minute before its end and 19 after its start, so the
    // closest still is the first one after the gap.
    const still = await ask('BrixWorkforceVideoScrubberStill', { ...window, targetTimeMs: gap.endMs - MINUTE });
    expect(still.organization?.cameraStream?.closestStill?.timestampMs).toBe(gap.endMs);

    const found = await ask('BrixWorkforceVideoScrubberEvents', {
      ...window,
      streamIds: [backDoor],
      eventTypes: [2, 0],
    });
    const events = found.organization?.cameraStreams[0]?.events.map(rangeOfPeriod) ?? [];
    // Without this the next check would also pass on an empty list.
    expect(events.length).toBeGreaterThan(10);
    expect(events.filter((event) => timeRangesOverlap(event, gap) || event.endMs > START)).toEqual([]);
  });
});

describe('activities', () => {
  const { person, motion } = detections;

  // By default it asks for two cameras over the ten hours before START, in one page meant to hold
  // everything. The changes are spread last and so replace the defaults.
  async function search(changes: Partial<ArgsOf<'BrixWorkforceVideoActivitiesConnection'>>) {
    const { organization } = await ask('BrixWorkforceVideoActivitiesConnection', {
      sortBy: 'startMs',
      sortOrder: 'desc',
      first: 1000,
      orgId: haulage,
      streamIds: [loadingDock, lobby],
      eventTypes: [person, motion],
      timeRanges: [{ startMs: START - 10 * HOUR, durationMs: 10 * HOUR }],
      findIntersectionOfEventTypes: false,
      ...changes,
    });
    const { edges = [], pageInfo } = organization?.activitiesConnection ?? {};
    return { pageInfo, activities: edges.map(({ node }) => node) };
  }

  test('come page by page, the newest first, and the page after the last has no cursor', async () => {
    const { activities: all } = await search({});
    // The sort is stable, so activities of the two cameras that start together keep the order in
    // which they came.
    expect(all).toEqual([...all].sort((a, b) => b.startMs - a.startMs));
    const first = await search({ first: 200 });
    const second = await search({ first: 200, after: first.pageInfo?.endCursor });
    // The two pages must join without a gap or a repeat. Together with the line below this holds
    // only while the demo data gives 201 to 400 activities.
    expect([...first.activities, ...second.activities]).toEqual(all);
    expect([first.pageInfo?.hasNextPage, second.pageInfo?.hasNextPage]).toEqual([true, false]);
    // Asking on from the last entry gives an empty page and not an error.
    expect((await search({ after: second.pageInfo?.endCursor })).pageInfo).toEqual({
      endCursor: null,
      hasNextPage: false,
    });
  });

  test('are filtered by what is in the picture', async () => {
    const { activities: all } = await search({});
    // Looks up the schedule itself, so the expected lists don't come from the filters under test.
    const seen = ({ streamId, startMs }: (typeof all)[number]) => happeningAt(streamId, startMs);
    const both = await search({ findIntersectionOfEventTypes: true });
    // The arrays are compared as text, which takes for granted that person stands before motion in
    // eventTypes.
    expect(both.activities).toEqual(all.filter(({ eventTypes }) => String(eventTypes) === String([person, motion])));

    const dressed = await search({ personDetectionParams: { clothingColorsUpper: [2, 9], clothingColorsLower: [] } });
    // The empty list for the lower half must not narrow the result, so just the upper colour is
    // checked here. The 0 stands in where nothing is found and is not among the wanted colours.
    const wearers = all.filter((one) => seen(one)?.actor === 'person' && [2, 9].includes(seen(one)?.upperColor ?? 0));
    expect(dressed.activities).toEqual(wearers);
    // Two empty lists would be equal as well, so both filters must have found something.
    expect([both.activities.length, wearers.length]).not.toContain(0);
  });

  test('leave out the streams of another organization', async () => {
    // The question names the asker's own organization, and the foreign stream is left out without
    // a refusal.
    expect((await search({ streamIds: [coldStore] })).activities).toEqual([]);
  });
});

describe('adding cameras', () => {
  async function findOpenCameras() {
    const { device } = await ask('BrixWorkforceVideoDiscoverCameras', { vmsId: depot });
    const open = device?.discoverWorkforceCameraDevices?.authedCameraDevices ?? [];
    // Turns a camera from the scan into the form that the creation takes, with the MAC address
    // moved from macAddress to macAddressInt64.
    return open.map((camera) => ({ ...camera, macAddress: null, macAddressInt64: camera.macAddress }));
  }

  test('twice makes one, under its first name', async () => {
    const before = siteCameras.all().length;
    const cameraDevices = (await findOpenCameras()).slice(0, 1);
    const create = (name: string) =>
      ask('BrixWorkforceVideoCreateCameras', {
        orgId: haulage,
        vmsId: depot,
        cameraDevices: cameraDevices.map((camera) => ({ ...camera, name })),
      });
    // The left call is awaited before the right one starts, so Canteen is the first name, and the
    // second answer must repeat it.
    expect(await create('Canteen')).toEqual(await create('Kitchen'));
    expect(siteCameras.all().slice(before)).toMatchObject([{ name: 'Canteen' }]);
  });

  test.each([
    ['one wrong password', 'ines', haulage, 'guess'],
    ['a user who may only look', 'vera', haulage, factoryLogin.password],
    ["another organization's gateway", 'ines', foods, factoryLogin.password],
  ] as const)('with %s adds none', async (_, person, orgId, password) => {
    const before = siteCameras.all();
    // Only the second camera gets the password of the row. With the wrong one the first camera is
    // still good, so this shows that one failure holds back the whole request. It needs at least
    // two open cameras. In the other rows the password is the one that fitted anyway, and the
    // person or the organization is the reason for the refusal.
    const cameraDevices = (await findOpenCameras()).map((camera, at) => (at === 1 ? { ...camera, password } : camera));
    const creation = ask('BrixWorkforceVideoCreateCameras', { orgId, vmsId: depot, cameraDevices }, person);
    await expect(creation).rejects.toThrow(Refusal);
    expect(siteCameras.all()).toEqual(before);
  });

  test('a scan, with its passwords, is not for those who may only look', async () => {
    // Vera sees the gateway but may not add cameras, so she is refused. Lena doesn't see it at all
    // and gets null, as for a gateway that doesn't exist.
    await expect(ask('BrixWorkforceVideoDiscoverCameras', { vmsId: depot }, 'vera')).rejects.toThrow(Refusal);
    expect(await ask('BrixWorkforceVideoDiscoverCameras', { vmsId: depot }, 'lena')).toEqual({ device: null });
  });
});
