/** A POST to `phoneHostPaths.nat`: a `NatRequest` and the bundle id as JSON, answered by a `NatAnswer`. Types only. */

export interface UdpAddress {
  readonly host: string;
  readonly port: number;
}

export interface NatRequest {
  readonly server: UdpAddress;
  /** How often each question is sent before it counts as unanswered, and how long each sending waits. */
  readonly sendCount: number;
  readonly timeoutMs: number;
}

/** Whether it matters to the NAT which host, and which port, is at the other end. */
export interface NatDependence {
  readonly host: boolean;
  readonly port: boolean;
}

/** The tests of RFC 5780, and the classes of RFC 3489. What could not be found out is absent. */
export interface NatBehavior {
  readonly local: UdpAddress;
  readonly server: UdpAddress;
  readonly public?: UdpAddress;
  readonly other_address?: UdpAddress;
  readonly mapping?: NatDependence;
  readonly filtering?: NatDependence;
  readonly type?:
    | 'Blocked UDP'
    | 'Open Internet'
    | 'Full Cone NAT'
    | 'Restricted Cone NAT'
    | 'Port Restricted Cone NAT'
    | 'Symmetric NAT';
  readonly label?: 'Symmetric Firewall';
}

export type NatAnswer = { readonly behavior: NatBehavior } | { readonly error: string };
