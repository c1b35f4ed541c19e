import {alone} from '@lmco/core-device';
import {BaseModule, stringifyJSON, untrack} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {createSchemaStorage, createStorageSignal} from '@lmco/core-storage';
import type {ClaimOrder} from '@lmco/smodule-daas-select-address';
import {
  CreatedClaimSchema,
  getApproveClaimRequest,
  getCreateClaimRequest,
  isCertainRefusal,
  isClaimCalled,
  writeRoute,
} from '@lmco/smodule-daas-select-address';
import type {HttpAnswer} from '@lmco/smodule-http';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import type {ClaimInfoAnswer} from '@lmco/utils-claims';
import {ClaimInfoHttpSchema, isClaimCompleted} from '@lmco/utils-claims';
import {t} from '../texts';
import {DaasCheckoutError, extractResponseOrThrow} from './error';
import {CLAIM_CALL_KEY} from './keys';
import {t as tStep} from './texts';

const CallSchema = z.object({
  key: z.string(),
  id: z.optional(z.string()),
  /** A courier may be on the way: the answer got lost. */
  isUncertain: z.optional(z.boolean()),
  /** From where to where the last courier was called, and when: another tab may still show the same order. */
  route: z.optional(z.string()),
  calledAt: z.optional(z.number()),
});
type Call = z.infer<typeof CallSchema>;

export type CallResult =
  | {readonly type: 'called'; readonly id: string}
  /** The customer doesn't want it at this price. */
  | {readonly type: 'stopped'}
  | {readonly type: 'failed'; readonly text: string};

/** Between one try and the next. */
const PAUSES_MS = [500, 2000];

const failed = (error: unknown): CallResult => ({
  type: 'failed',
  text: error instanceof DaasCheckoutError ? error.getErrorMessage() : t('errors.somethingWrong'),
});

/** Calls a courier, and only one: also when answers get lost, or the app is closed in between. */
export class ClaimCaller extends BaseModule {
  static override readonly moduleName = 'daas-claim-caller';

  private readonly storage = createSchemaStorage<Call | null>({
    storageKey: CLAIM_CALL_KEY,
    schema: CallSchema,
  });
  private readonly last = createStorageSignal<Call | null>({
    storage: this.storage,
    initialValue: null,
    scope: this.scope,
  });

  private readonly openedAt = this.provideEnv().currentTime;

  /** What was ordered last. It tells of people, so it isn't written down. */
  private order: string | undefined;

  /** `agree` asks the customer whenever the price isn't the one that they have seen. */
  async call(
    order: ClaimOrder,
    shownPrice: number,
    agree: (price: number) => Promise<boolean>,
  ): Promise<CallResult> {
    await this.last.initStorage();
    const route = writeRoute(order);
    const stored = await this.storage.load();
    if (stored?.id && this.isJustCalled(stored, route)) return {type: 'called', id: stored.id};
    const isOwn = this.order !== undefined && untrack(this.last)?.isUncertain === true;
    // Another tab may be the one that doesn't know.
    if (!isOwn && stored?.isUncertain) this.last.set(stored);
    const known = untrack(this.last);
    const before = known?.calledAt === undefined ? known : null;
    // What another page has left unclear may be another parcel.
    if (before?.id && before.isUncertain && (isOwn || before.route === route)) {
      const isCalled = await this.check(before.id, isOwn);
      if (isCalled === undefined) return {type: 'failed', text: tStep('unsure')};
      if (isCalled) return this.finish(before.id);
    }
    const text = stringifyJSON(order);
    const call: Call = before && this.order === text ? before : {key: this.provideEnv().randomUuid, route};
    this.order = text;
    this.last.set(call);
    try {
      const {data} = z.parse(CreatedClaimSchema, extractResponseOrThrow(await this.create(order, call.key)));
      if (data.costValue !== shownPrice && !(await agree(data.costValue))) return {type: 'stopped'};
      return await alone(CLAIM_CALL_KEY, () => this.approveUnlessCalled({...call, id: data.id}, route));
    } catch (error) {
      return failed(error);
    }
  }

  /** The last courier was called on the same way, and since this page shows the order. */
  private isJustCalled(call: Call, route: string): boolean {
    return call.route === route && (call.calledAt ?? 0) > this.openedAt;
  }

  /** The same order may have been pressed in another tab in the same instant. */
  private async approveUnlessCalled(call: Call & {readonly id: string}, route: string): Promise<CallResult> {
    const other = await this.storage.load();
    if (other?.id && this.isJustCalled(other, route)) return {type: 'called', id: other.id};
    if (other?.id && other.isUncertain && other.route === route) {
      const isCalled = await this.check(other.id, false);
      if (isCalled === undefined) return {type: 'failed', text: tStep('unsure')};
      if (isCalled) return this.finish(other.id);
    }
    try {
      return await this.approve(call);
    } finally {
      // The next tab reads it as soon as it is its turn.
      await this.storage.save(untrack(this.last));
    }
  }

  private async approve(call: Call & {readonly id: string}): Promise<CallResult> {
    const {id} = call;
    // Written first: the app may be closed before the answer is there.
    this.last.set({...call, isUncertain: true});
    const resultMsg = this.getCb<HttpAnswer>('approve');
    const answer = await this.execCb(
      resultMsg,
      publicHttpApi.post({...getApproveClaimRequest(id), invoker: {moduleId: this.id, resultMsg}}),
    );
    if (answer.ok) return this.finish(id);
    if (isCertainRefusal(answer)) {
      this.last.set(null);
      extractResponseOrThrow(answer);
    }
    const isCalled = await this.check(id);
    if (isCalled) return this.finish(id);
    return {type: 'failed', text: isCalled === undefined ? tStep('unsure') : t('errors.somethingWrong')};
  }

  /** Whether the courier was called; nothing when nobody can tell. One of another page counts until it is over. */
  private async check(id: string, isOwn = true): Promise<boolean | undefined> {
    const resultMsg = this.getCb<HttpAnswer<ClaimInfoAnswer>>('check');
    const answer = await this.execCb(
      resultMsg,
      publicHttpApi.get({
        path: Paths.daas.claimInfo(id),
        schema: ClaimInfoHttpSchema,
        invoker: {moduleId: this.id, resultMsg},
      }),
    );
    const read = readAnswer(answer);
    if (read.ok) {
      const {data} = read.success;
      const isCalled = isClaimCalled(data) && (isOwn || !isClaimCompleted(data));
      const call = untrack(this.last);
      if (call && !isCalled) this.last.set({...call, isUncertain: false});
      return isCalled;
    }
    return isCertainRefusal(answer) ? false : undefined;
  }

  /** The same key makes it one parcel, so a request without an answer is simply sent again. */
  private async create(order: ClaimOrder, key: string): Promise<HttpAnswer> {
    for (const pause of PAUSES_MS) {
      const answer = await this.send(order, key);
      if (answer.ok || isCertainRefusal(answer)) return answer;
      await new Promise<void>(resolve => setTimeout(resolve, pause));
    }
    return this.send(order, key);
  }

  private send(order: ClaimOrder, key: string): Promise<HttpAnswer> {
    const resultMsg = this.getCb<HttpAnswer>('create');
    return this.execCb(
      resultMsg,
      publicHttpApi.post({...getCreateClaimRequest(order, key), invoker: {moduleId: this.id, resultMsg}}),
    );
  }

  private finish(id: string): CallResult {
    const call = untrack(this.last);
    this.last.set(call && {key: call.key, route: call.route, id, calledAt: this.provideEnv().currentTime});
    return {type: 'called', id};
  }
}
