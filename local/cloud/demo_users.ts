/** Who can sign in to the local cloud. Printed when the program starts. */
export interface DemoUser {
  readonly name: string;
  readonly role: 'driver' | 'fleet manager';
  /** What a driver types first; managers sign in by e-mail address alone. */
  readonly fleetId?: string;
  readonly username: string;
  readonly password: string;
}

export const demoUsers: readonly DemoUser[] = [
  { name: 'Maria Lopez', role: 'driver', fleetId: 'demo', username: 'maria', password: 'roadside' },
  { name: 'Tom Becker', role: 'driver', fleetId: 'demo', username: 'tom', password: 'roadside' },
  { name: 'Ines Carter', role: 'fleet manager', username: 'ines@demo.example', password: 'dispatch' },
];
