type Payloads = Readonly<Record<string, unknown>>;

/** An event. If its payload type allows null, the payload can be omitted. */
export type BusEvent<Events extends Payloads> = {
  [Type in keyof Events & string]: null extends Events[Type]
    ? {readonly type: Type; readonly payload?: Events[Type]}
    : {readonly type: Type; readonly payload: Events[Type]};
}[keyof Events & string];

type Subscription = {readonly notify: (payload: unknown) => void};

/** Sends typed events to its subscribers: `new EventBus<{opened: {id: number}; closed: null}>()`. */
export class EventBus<Events extends Payloads> {
  private readonly listeners = new Map<string, readonly Subscription[]>();

  subscribe<Type extends keyof Events & string>(
    type: Type,
    listener: (payload: Events[Type]) => void,
  ): () => void {
    const entry: Subscription = {notify: payload => listener(payload as Events[Type])};
    this.listeners.set(type, [...(this.listeners.get(type) ?? []), entry]);
    return () => {
      const left = this.listeners.get(type)?.filter(other => other !== entry) ?? [];
      if (left.length > 0) this.listeners.set(type, left);
      else this.listeners.delete(type);
    };
  }

  sendEvent(event: BusEvent<Events>): void {
    for (const entry of this.listeners.get(event.type) ?? []) entry.notify(event.payload ?? null);
  }
}
