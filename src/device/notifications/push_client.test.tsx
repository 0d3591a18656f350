import { expect, onTestFinished, test, vi } from 'vitest';
import { notificationDisplay } from '#device/notifications/notification_display.ts';
import { pushClient } from '#device/notifications/push_client.ts';

test('a browser that keeps nothing still starts the app, and gives it a token', async () => {
  const sockets: string[] = [];
  vi.stubGlobal(
    'WebSocket',
    class {
      constructor(url: URL) {
        sockets.push(url.href);
      }
    },
  );
  const storage = vi.spyOn(window, 'localStorage', 'get').mockImplementation(() => {
    throw new DOMException('Access is denied', 'SecurityError');
  });
  onTestFinished(() => storage.mockRestore());
  vi.spyOn(notificationDisplay.current, 'requestPermission').mockImplementation(() => {});
  pushClient.current.resume();
  expect(sockets).toHaveLength(0);
  const token = await new Promise((resolve) => {
    pushClient.current.configure({ onRegister: async (record) => resolve(record?.token) });
  });
  expect(sockets[0]).toContain(token);
});
