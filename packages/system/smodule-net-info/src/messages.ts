import type {AnswerType, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

export type InternetStatus = {readonly isInternetReachable: boolean | null};
export type Subscriber = {readonly moduleID: string; readonly resultMsg: AnswerType<InternetStatus>};

export const msgs = m.messages(
  {
    receiveInternetStatus: m.payload<InternetStatus>(),
    addSubscriber: m.payload<Subscriber>(),
    removeSubscriber: m.payload<{readonly moduleID: string}>(),
    receiveIpAddress: m.payload<string>(),
  },
  'smodule-net-info',
);
export type Msg = MessageOf<typeof msgs>;

export const MsgType = {
  RECEIVE_INTERNET_STATUS: msgs.receiveInternetStatus.type,
  ADD_SUBSCRIBER: msgs.addSubscriber.type,
  REMOVE_SUBSCRIBER: msgs.removeSubscriber.type,
  RECEIVE_IP_ADDRESS: msgs.receiveIpAddress.type,
} as const;

export const makeReceiveInternetStatusMsg = (isInternetReachable: boolean | null) =>
  msgs.receiveInternetStatus({isInternetReachable});
export const makeAddSubscriberMsg = (moduleID: string, resultMsg: AnswerType<InternetStatus>) =>
  msgs.addSubscriber({moduleID, resultMsg});
export const makeRemoveSubscriberMsg = (moduleID: string) => msgs.removeSubscriber({moduleID});
export const makeReceiveIpAddressMsg = msgs.receiveIpAddress;
