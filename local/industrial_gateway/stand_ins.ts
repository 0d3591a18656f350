/**
 * The industrial gateways that this program plays. Their addresses are reserved for examples, so that nothing on a real
 * network answers there; phone_host leads them back to this program.
 */
export interface GatewayStandIn {
  readonly name: string;
  readonly address: string;
  /** Newer gateways serve their pages on 3057, older ones on 3050. */
  readonly port: 3057 | 3050;
  readonly machines: readonly Machine[];
}

export interface Machine {
  readonly name: string;
  readonly readings: readonly Reading[];
}

export interface Reading {
  readonly label: string;
  readonly unit: string;
  /** The end of its scale. */
  readonly full: number;
  /** Where it stays, give or take a little, while the machine runs. */
  readonly usual: number;
}

export const gatewayStandIns: readonly GatewayStandIn[] = [
  {
    name: 'Bottling hall',
    address: '192.0.2.11',
    port: 3057,
    machines: [
      {
        name: 'Filler',
        readings: [
          { label: 'Speed', unit: 'bottles/min', full: 240, usual: 186 },
          { label: 'Tank level', unit: '%', full: 100, usual: 64 },
          { label: 'Product temperature', unit: '°C', full: 20, usual: 6 },
        ],
      },
      {
        name: 'Labeller',
        readings: [
          { label: 'Speed', unit: 'labels/min', full: 240, usual: 185 },
          { label: 'Labels left', unit: '%', full: 100, usual: 38 },
        ],
      },
    ],
  },
  {
    name: 'Pump house',
    address: '192.0.2.12',
    port: 3050,
    machines: [
      {
        name: 'Well pump',
        readings: [
          { label: 'Flow', unit: 'l/min', full: 900, usual: 610 },
          { label: 'Pressure', unit: 'bar', full: 10, usual: 4.2 },
        ],
      },
    ],
  },
];

/** By the "host" header of a request. */
export function findGatewayStandIn(host: string | undefined): GatewayStandIn | undefined {
  return gatewayStandIns.find(({ address, port }) => host === `${address}:${port}`);
}
