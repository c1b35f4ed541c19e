import {CONTROL_PREFIX, type Fault, type FaultRule, type ReceivedRequest} from '../service/control';

interface Times {
  /** How many requests the fault affects. Without it, the fault stays until `clearFaults`. */
  times?: number;
}

interface WorldTime {
  date: string;
  time: string;
}

/**
 * Controls a running local service. Requests are named "POST /sessions", "GET /stores/*" or "*" for all of
 * them. If several faults match a request, the newest one counts.
 */
export const createControl = (service: string) => {
  const call = async (method: string, path: string, body?: unknown) => {
    const response = await fetch(`${service}${CONTROL_PREFIX}${path}`, {
      method,
      ...(body === undefined
        ? {}
        : {body: JSON.stringify(body), headers: {'content-type': 'application/json'}}),
    });
    const text = await response.text();
    if (!response.ok) throw new Error(`${method} ${path}: ${response.status} ${text}`);
    return text === '' ? undefined : JSON.parse(text);
  };
  const addFault = (requests: string, fault: Fault, {times}: Times = {}): Promise<void> =>
    call('POST', '/faults', {requests, fault, times} satisfies FaultRule);

  return {
    /** URL of the service. */
    address: service,
    delayRequest: (requests: string, delayMs: number, times?: Times) =>
      addFault(requests, {kind: 'slow', delayMs}, times),
    /** The request is carried out at once, but the response arrives after the delay. */
    delayResponse: (requests: string, delayMs: number, times?: Times) =>
      addFault(requests, {kind: 'stale', delayMs}, times),
    fail: (requests: string, status: number, body?: unknown, times?: Times) =>
      addFault(requests, {kind: 'fail', status, body}, times),
    unreachable: (requests: string, times?: Times) => addFault(requests, {kind: 'unreachable'}, times),
    hang: (requests: string, times?: Times) => addFault(requests, {kind: 'hang'}, times),
    /** The requests wait for `clearFaults`. Unlike a delay, this also works on a slow machine. */
    hold: (requests: string) => addFault(requests, {kind: 'held'}),
    /** "text" isn't JSON, "shape" is JSON with another structure, "cut" ends in the middle. */
    corruptResponse: (requests: string, form: 'text' | 'shape' | 'cut', times?: Times) =>
      addFault(requests, {kind: 'nonsense', form}, times),
    /** The request is carried out, but the response never arrives. */
    loseResponse: (requests: string, times?: Times) => addFault(requests, {kind: 'lost'}, times),
    /** The request is carried out twice. */
    repeatRequest: (requests: string, times?: Times) => addFault(requests, {kind: 'twice'}, times),
    clearFaults: (): Promise<void> => call('DELETE', '/faults'),
    /** Resets everything to the state at the start: customers, sessions, codes, flags, faults and the log. */
    reset: (): Promise<void> => call('POST', '/reset'),
    /** Moves the clock of the service forward. */
    moveClock: (minutes: number): Promise<WorldTime> => call('POST', '/clock', {minutes}),
    /**
     * Sets the time of the service's current day, such as "18:40". It may be an earlier one. For the start of
     * a test.
     */
    setClock: (time: string): Promise<WorldTime> => call('POST', '/clock', {time}),
    /** Sets feature flags by the names that the flags server uses. */
    setFlags: (states: Readonly<Record<string, string>>): Promise<void> => call('PUT', '/flags', states),
    lastSmsCode: async (phone: string): Promise<string> =>
      (await call('GET', `/sms/${encodeURIComponent(phone)}`)).code,
    /** Creates a session, as if the customer had signed in. */
    createSession: async (phone: string): Promise<string> =>
      (await call('POST', '/sessions', {phone})).accessToken,
    requests: (requests = '*'): Promise<ReceivedRequest[]> =>
      call('GET', `/requests?requests=${encodeURIComponent(requests)}`),
  };
};

export type ServiceControl = ReturnType<typeof createControl>;
