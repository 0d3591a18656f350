import { expect, test } from 'vitest';
import {
  getAuthedCameraDisplayModelName,
  getUnauthedCameraDisplayModelName,
  isKorvaneCameraHostname,
  isKorvaneCameraModel,
} from '#workforce_video/cameras/camera_models.ts';
import {
  cleanIpAddress,
  getIPAddressFromXAddr,
  getIpAddressFromRtsp,
  getRtspStreamUrlSuffix,
  getXAddrFromIpAddress,
  isValidIpv4Input,
} from '#workforce_video/streams/camera_addresses.ts';

test.each([
  ['10.0.0.5', true],
  [' 10.0.0.5', false],
  ['10.0.0.5 ', false],
  ['10.0.5', false],
  ['10.0.0.5.1', false],
  ['10.0.0.256', false],
  ['10..0.5', false],
  ['10.0.0.5x', false],
])('"%s" is an address: %s', (text, isValid) => expect(isValidIpv4Input(text)).toBe(isValid));

test.each([
  ['rtsp://10.0.0.5:554/stream1', '10.0.0.5'],
  ['rtsp://10.0.0.5/2', '10.0.0.5'],
  ['rtsp://camera.local/stream1', undefined],
  ['http://10.0.0.5/stream1', undefined],
])('the stream %s is at %s', (url, ipAddress) => expect(getIpAddressFromRtsp(url)).toBe(ipAddress));

test('addresses are taken apart', () => {
  expect(cleanIpAddress(' 10.0.0.5\n:80')).toBe('10.0.0.5');
  expect(getIPAddressFromXAddr(getXAddrFromIpAddress('10.0.0.5:8080'))).toBe('10.0.0.5');
  expect(getIPAddressFromXAddr('no address')).toBe('');
  expect(getRtspStreamUrlSuffix('rtsp://10.0.0.5:554/stream1', '10.0.0.5:554')).toBe('/stream1');
  expect(getRtspStreamUrlSuffix('rtsp://10.0.0.6/stream1', '10.0.0.5')).toBe('');
});

test.each([
  ['IB9387-HT', 'LP45', true],
  ['OC-220', 'OC-220', false],
  ['constructor', 'constructor', false],
])('the model %s is shown as %s', (model, shown, isOurs) => {
  expect([getAuthedCameraDisplayModelName(model), isKorvaneCameraModel(model)]).toEqual([shown, isOurs]);
  const hostname = `VIVOTEK%20${model}`;
  expect(getUnauthedCameraDisplayModelName(hostname)).toBe(isOurs ? shown : hostname);
  expect(isKorvaneCameraHostname(hostname)).toBe(isOurs);
});
