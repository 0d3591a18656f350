import { cleanup } from '@testing-library/react';
import { afterEach } from 'vitest';

afterEach(cleanup);

// The simulated page ends its animations by a clock of its own, which no test can hold; the phone's clock takes over.
Reflect.deleteProperty(Element.prototype, 'animate');
