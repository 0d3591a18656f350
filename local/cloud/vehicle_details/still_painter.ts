/** Draws what a dashcam sees, as SVG: the road or the cab, in the light of the hour at the vehicle's place. */

import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { VehicleReading } from '../../fleet/legs.ts';
import { vehicleReadingAt } from '../../fleet/simulation.ts';
import { seededRandom } from '../../seeded_random.ts';
import { blursLens } from '../demo/fleet_app_features.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { escapeHtml } from '../web_page.ts';
import type { DashcamLens } from './dashcam_stills.ts';

const WIDTH = 1280;
const HEIGHT = 720;
/**
 * In the road scene sky and field meet at this height, and the road widens from here down to 720.
 */
const HORIZON = 380;

const lights = {
  day: { zenith: '#5b9bd8', haze: '#d9e9f5', hills: '#6f9277', field: '#8aa862', road: '#5a5e64', cab: '#5d646e' },
  dusk: { zenith: '#39477a', haze: '#f3b079', hills: '#4a4a5e', field: '#59613f', road: '#45454d', cab: '#4a4750' },
  night: { zenith: '#070c1c', haze: '#22304f', hills: '#121a26', field: '#17231b', road: '#272a31', cab: '#2b2f36' },
} as const;
type Light = (typeof lights)[keyof typeof lights];

export function paintStill(device: Vehicle, atMs: number, lens: DashcamLens): string {
  const reading = vehicleReadingAt(device.id, atMs);
  const light = lightAt(reading);
  // The first 19 characters end with the seconds. The Z is cut off with the milliseconds, so the
  // caption has to say UTC itself.
  const time = new Date(atMs).toISOString().slice(0, 19).replace('T', ' ');
  const caption = `${device.name} · ${time} UTC · ${Math.round(reading.speedMph)} mph`;
  // Both scenes fill shapes from the sky gradient, so it is defined here around them. The blur
  // lies on the group alone, which keeps the caption sharp.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}" viewBox="0 0 ${WIDTH} ${HEIGHT}">
    <linearGradient id="sky" x2="0" y2="1">
      <stop stop-color="${light.zenith}"/><stop offset="1" stop-color="${light.haze}"/>
    </linearGradient>
    <filter id="blur"><feGaussianBlur stdDeviation="16"/></filter>
    <g${blursLens(device.organizationId, lens) ? ' filter="url(#blur)"' : ''}>
      ${lens === 'forward' ? drawRoad(light, reading) : drawCab(light)}
    </g>
    <rect y="664" width="${WIDTH}" height="56" opacity="0.55"/>
    <text x="24" y="702" fill="#fff" font-family="Roboto, sans-serif" font-size="28">${escapeHtml(caption)}</text>
  </svg>`;
}

/** By the sun, which passes 15 degrees of longitude in an hour. */
function lightAt({ atMs, longitude }: VehicleReading): Light {
  // Hours since the epoch plus longitude / 15 give solar time, and the remainder by 24 is the hour
  // of the day. At 18:00 UTC and longitude -90 that is 18 - 6 = 12, so 0 hours from noon.
  const hoursFromNoon = Math.abs(((atMs / MILLISECONDS_IN_HOUR + longitude / 15) % 24) - 12);
  // Day lasts from 6:30 to 17:30 solar time. Dusk is the hour and a half on either side, so it
  // serves for dawn too.
  if (hoursFromNoon < 5.5) return lights.day;
  return hoursFromNoon < 7 ? lights.dusk : lights.night;
}

/** The same place looks the same. */
function drawRoad(light: Light, { odometerMeters }: VehicleReading): string {
  // The draws below share one sequence: the vanishing point, nine hills, then two for each tree.
  // An extra draw in between would shift those after it.
  const random = seededRandom(odometerMeters);
  const farX = random.integer(560, 720);
  const hills = Array.from({ length: 9 }, (_, at) => `${at * 160},${HORIZON - random.integer(8, 60)}`).join(' ');
  // Listed from far to near, so that nearer trees cover further ones. At 0.6 the foot is at y 500,
  // and the tree is 252 high and 132 wide.
  const trees = [0.12, 0.2, 0.35, 0.6].map((nearness) => {
    const x = farX + random.pick([-1, 1]) * nearness * random.integer(1100, 1500);
    const y = HORIZON + nearness * 200;
    return `<path d="M${x} ${y - 420 * nearness}l${110 * nearness} ${420 * nearness}h${-220 * nearness}z"/>`;
  });
  // Later shapes cover earlier ones. The lane's dashes start at the bottom edge and shrink with
  // distance; the last gap of 200 keeps the pattern from beginning again before the horizon.
  return `<rect width="${WIDTH}" height="${HORIZON}" fill="url(#sky)"/>
    <polygon points="0,${HORIZON} ${hills} ${WIDTH},${HORIZON}" fill="${light.hills}"/>
    <rect y="${HORIZON}" width="${WIDTH}" height="${HEIGHT}" fill="${light.field}"/>
    <path d="M${farX - 12} ${HORIZON}h24L1260 ${HEIGHT}H-260z" fill="${light.road}"/>
    <path d="M${farX + 8} ${HORIZON}L1150 ${HEIGHT}h-24z" fill="#eee"/>
    <path d="M${farX - 8} ${HORIZON}L-170 ${HEIGHT}h26z" fill="#e8c547"/>
    <path d="M400 ${HEIGHT}L${farX} ${HORIZON}" stroke="#eee" stroke-width="7" stroke-dasharray="90 60 50 40 30 25 14 200"/>
    <g fill="${light.hills}">${trees.join('')}</g>`;
}

/**
 * Takes no reading, so the cab changes only with the light.
 */
function drawCab(light: Light): string {
  return `<rect width="${WIDTH}" height="${HEIGHT}" fill="${light.cab}"/>
    <path d="M0 90l190 50v260L0 470zM1280 90l-190 50v260l190 70z" fill="url(#sky)"/>
    <g fill="#1d2025"><rect x="250" y="230" width="290" height="520" rx="70"/><rect x="700" y="170" width="330" height="580" rx="70"/></g>
    <path d="M670 720V540q0-130 195-130t195 130v180z" fill="#35608f"/>
    <ellipse cx="865" cy="315" rx="78" ry="95" fill="#c99a78"/>
    <path d="M783 280q0-85 82-85t82 85z" fill="#22374f"/>
    <path d="M1000 420L730 720" stroke="#15171a" stroke-width="34"/>
    <ellipse cx="865" cy="730" rx="270" ry="130" fill="none" stroke="#101214" stroke-width="40"/>`;
}
