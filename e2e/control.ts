import {CONTROL_PREFIX, type Fault, type FaultRule, type ReceivedRequest} from '../service/control';

interface Times {
  /** How many requests the fault meets; without it the fault stays until `clearFaults`. */
  times?: number;
}

interface WorldTime {
  date: string;
  time: string;
}

/**
 * Steers a running service. Requests are named as "POST /sessions", "GET /stores/*" or "*" for all of them;
 * the newest fault that fits a request counts.
 */
export const createControl = (service: string) => {
  const call = async (method: string, path: string, body?: unknown) => {
    const answer = await fetch(`${service}${CONTROL_PREFIX}${path}`, {
      method,
      ...(body === undefined
        ? {}
        : {body: JSON.stringify(body), headers: {'content-type': 'application/json'}}),
    });
    const text = await answer.text();
    if (!answer.ok) throw new Error(`${method} ${path}: ${answer.status} ${text}`);
    return text === '' ? undefined : JSON.parse(text);
  };
  const addFault = (requests: string, fault: Fault, {times}: Times = {}): Promise<void> =>
    call('POST', '/faults', {requests, fault, times} satisfies FaultRule);

  return {
    /** The service's address. */
    address: service,
    slow: (requests: string, delayMs: number, times?: Times) =>
      addFault(requests, {kind: 'slow', delayMs}, times),
    /** Carried out at once, and answered only then. */
    stale: (requests: string, delayMs: number, times?: Times) =>
      addFault(requests, {kind: 'stale', delayMs}, times),
    fail: (requests: string, status: number, body?: unknown, times?: Times) =>
      addFault(requests, {kind: 'fail', status, body}, times),
    unreachable: (requests: string, times?: Times) => addFault(requests, {kind: 'unreachable'}, times),
    hang: (requests: string, times?: Times) => addFault(requests, {kind: 'hang'}, times),
    /** "text" is no JSON, "shape" is JSON of another shape, "cut" breaks off half-way. */
    nonsense: (requests: string, form: 'text' | 'shape' | 'cut', times?: Times) =>
      addFault(requests, {kind: 'nonsense', form}, times),
    /** Carried out, but the answer never comes. */
    lost: (requests: string, times?: Times) => addFault(requests, {kind: 'lost'}, times),
    /** Carried out twice. */
    twice: (requests: string, times?: Times) => addFault(requests, {kind: 'twice'}, times),
    clearFaults: (): Promise<void> => call('DELETE', '/faults'),
    /** Everything as it was when the service started: customers, sessions, codes, flags, faults, log. */
    reset: (): Promise<void> => call('POST', '/reset'),
    /** An hour passes in a moment. */
    moveClock: (minutes: number): Promise<WorldTime> => call('POST', '/clock', {minutes}),
    /** "18:40" of the world's present day, also an hour that has passed: for the start of a test. */
    setClock: (time: string): Promise<WorldTime> => call('POST', '/clock', {time}),
    /** Feature flags by the name that the flags host knows. */
    setFlags: (states: Readonly<Record<string, string>>): Promise<void> => call('PUT', '/flags', states),
    lastSmsCode: async (phone: string): Promise<string> =>
      (await call('GET', `/sms/${encodeURIComponent(phone)}`)).code,
    /** As if the customer had signed in. */
    openSession: async (phone: string): Promise<string> =>
      (await call('POST', '/sessions', {phone})).accessToken,
    requests: (requests = '*'): Promise<ReceivedRequest[]> =>
      call('GET', `/requests?requests=${encodeURIComponent(requests)}`),
  };
};

export type ServiceControl = ReturnType<typeof createControl>;
