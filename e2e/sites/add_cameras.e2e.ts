/*
 * Walks through adding two cameras in one long run, where each step needs the screen that the step
 * before it left open. The gateway is picked first, then two found addresses, then the login that
 * one of them asks for. The name typed on the camera's tile is what the camera list is searched
 * for at the end.
 */
import { expect } from 'vitest';
import { demoSiteGateways, lockedCameraLogin } from '#local/sites/stand_in_cameras.ts';
import { worldTest } from '../world.ts';
import { waitForPicture } from './site_picture.ts';
import { openSitesApp } from './sites_phone.ts';

/**
 * The stream id carried in the locked camera's picture, the same number that ends its address,
 * 10.0.1.112.
 */
const LOCKED_CAMERA = 112;

worldTest('cameras are found, unlocked, named and added, and the new one plays', async ({ phone }) => {
  const sites = await openSitesApp(phone);
  await sites.signIn('ines');
  await sites.chooseInMenu('Add Cameras');
  await sites.control(`GatewayRow-${demoSiteGateways.garyYard}`).getByText('offline').waitFor();
  await sites.text('Chicago depot').tap();
  await sites.text('Next').tap();
  await sites.text('10.0.1.112').tap();
  await sites.text('10.0.1.113').tap();
  await sites.text('Next').tap();

  await sites.text('Authenticate').waitFor();
  await sites.control('TextInput-username').fill(lockedCameraLogin.username);
  // The wrong password goes first, to bring up the error. The username stays filled in, so the
  // second try replaces the password alone and submits with Enter instead of the button.
  await sites.control('TextInput-password').fill('a guess');
  await sites.text('Submit').tap();
  await sites.text('The username and password you provided could not authenticate any cameras.').waitFor();
  await sites.control('TextInput-password').fill(lockedCameraLogin.password);
  await sites.control('TextInput-password').press('Enter');
  await sites.text('Next').tap();

  const tile = sites.control(`CameraTile-${demoSiteGateways.depot}/10.0.1.112`);
  expect(await waitForPicture(tile.locator('img'))).toMatchObject({ streamId: LOCKED_CAMERA });
  await tile.getByTestId('TextInput-name').fill('North Fence');
  await sites.text('Add 2 cameras').tap();
  await sites.text('2 cameras added').waitFor();
  await sites.text('Oculon 113').waitFor();
  await sites.text('Done').tap();

  await sites.tab('Cameras').tap();
  await sites.text('Lobby').waitFor();
  // The odd capitals find "North Fence" only if the search ignores case.
  await sites.control('CameraSearch').fill('fENCE');
  await sites.text('Lobby').waitFor({ state: 'hidden' });
  await sites.text('North Fence').tap();
  const video = sites.page.locator('video');
  const first = await waitForPicture(video);
  expect(first.streamId).toBe(LOCKED_CAMERA);
  // One still frame would satisfy the wait above; a later time in the picture shows that the video
  // runs.
  await waitForPicture(video, ({ timeMs }) => timeMs > first.timeMs);
});
