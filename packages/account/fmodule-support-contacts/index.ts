export {preparePhoneNumberToCall} from './src/call/phone';
export type {AssignedCallAnswer, CallContextAnswer} from './src/call/server';
export {
  AssignCallContextResponseSchema,
  BusinessErrorSchema,
  CallContextResponseHttpSchema,
  CallContextResponseSchema,
  callContextPath,
} from './src/call/server';
export {tCall} from './src/call/texts';
export {moduleId, SUPPORT_CHAT_SCREEN_NAME, SUPPORT_CONTACTS_SCREEN_NAME} from './src/ids';
export {CONTACTS, SOCIALS} from './src/kinds';
export {openSupportChat} from './src/open';
