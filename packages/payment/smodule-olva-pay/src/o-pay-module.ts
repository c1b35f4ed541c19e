import type {Invoker, Result} from '@lmco/core-runtime';
import {BaseModule, getSharedInstance, makeAnswerEffect, makeErrRes, makeSucRes} from '@lmco/core-runtime';
import {openBankLink} from './open-bank-link';

type OpenRequest = {
  readonly links: readonly string[];
  readonly invoker?: Invoker<Result<{readonly url: string}, unknown>> | undefined;
};

/** Opens the links of the bank one after the other, until one works. */
export class OPayModule extends BaseModule {
  static override readonly moduleName = 'o-pay';

  static get shared(): OPayModule {
    return getSharedInstance(OPayModule);
  }

  async openOPayDeeplink({links, invoker}: OpenRequest): Promise<void> {
    let result: Result<{readonly url: string}, unknown> = makeErrRes(
      new Error('The response of the bank has no link'),
    );
    for (const url of links) {
      try {
        await openBankLink(url);
        result = makeSucRes({url});
        break;
      } catch (error) {
        result = makeErrRes(error);
      }
    }
    if (invoker) this.processFx([makeAnswerEffect(result, invoker)]);
  }
}
