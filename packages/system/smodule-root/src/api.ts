import type {Env, ModuleHandle} from '@lmco/core-runtime';
import {waitUntil} from '@lmco/core-runtime';
import type {RootFlags} from './env';
import {rootModule} from './ids';
import type {LinkMsg} from './links/messages';
import {
  appStartedMsg,
  linkMsgs,
  makeHandleInitialDeeplinkMsg,
  makeOpenDeeplinkMsg,
  makeProcessByHandlerEndMsg,
  makeProcessByHandlerStartMsg,
} from './links/messages';
import {parseDeepLink} from './links/parse';
import {toAppLink} from './links/site';
import type {OpenedLink} from './links/state';
import {EDeeplinkState} from './links/state';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';

const tellLinks = (subMsg: LinkMsg) => rootModule.send(msgs.DeeplinkMsg({subMsg}));

export const publicRootApi = {
  /** Opens a link like one that the system brings while the app runs. */
  openDeepLink: (link: OpenedLink) => tellLinks(makeOpenDeeplinkMsg(link)),
  /** The same for a notice's button. */
  openOnPress: (link: OpenedLink) => ({
    moduleId: rootModule.id,
    msg: msgs.DeeplinkMsg({subMsg: makeOpenDeeplinkMsg(link)}),
  }),
  /** The `postAuthorizationInvoker` for a sign-in to which a link leads: the link is opened again after it. */
  openAfterSignIn: (link: OpenedLink) => ({
    moduleId: rootModule.id,
    resultMsg: msgs.SignedInForLink.type,
    extra: link,
  }),
  /** A handler that must load something before it can show a link's target says when it begins and ends. */
  processByHandlerStart: (instanceId: string) => tellLinks(makeProcessByHandlerStartMsg(instanceId)),
  processByHandlerEnd: (instanceId: string) => tellLinks(makeProcessByHandlerEndMsg(instanceId)),
  /** While an order is paid and placed no push and no link leads away; the last one is followed afterwards. */
  holdLinks: () => tellLinks(linkMsgs.HOLD_LINKS()),
  releaseLinks: () => tellLinks(linkMsgs.RELEASE_LINKS()),
  /** Links that need no address are followed from now on, while others wait for one. */
  startShown: () => tellLinks(linkMsgs.START_SHOWN()),
  /** From now on links are handled as they come. */
  appStarted: () => tellLinks(appStartedMsg),
  /** Hands on the link that opened the app, once. */
  handleInitialDeeplink: () => tellLinks(makeHandleInitialDeeplinkMsg()),
};

export const spawnRootModule = rootModule.spawn;

export const getRootModule = rootModule.find;

/** The start goes on when it is known whether a link opened the app. */
export const initRootModule = async (flags: RootFlags): Promise<ModuleHandle<State, Msg>> => {
  const [, handle] = spawnRootModule(flags);
  await waitUntil(handle, ({deepLinkState}) => deepLinkState.type !== EDeeplinkState.INITIALIZING);
  return handle;
};

/** The link that opened the app. */
export const getInitialDeeplink = (env: Env): string | undefined =>
  rootModule.read(env)?.initialDeeplink ?? undefined;

const parseInitialDeeplink = (env: Env) => parseDeepLink(toAppLink(getInitialDeeplink(env) ?? '', env));

/** The kind of that link. */
export const getInitialDeeplinkRoute = (env: Env): string | undefined =>
  parseInitialDeeplink(env)?.pathFragments[0];

/** The same link as long as nobody has followed it. */
export const getAwaitedDeeplink = (env: Env) =>
  rootModule.read(env)?.isInitialDeeplinkHandled ? undefined : parseInitialDeeplink(env);
