export {getErrorMessageForAnalytics, isRemoteError} from './src/bnpl/errors';
export {parseUrl, urlHasError} from './src/bnpl/page-end';
export {makeEmptyBnplTool} from './src/empty-tool';
export {BNPL_WEB_VIEW, definitionId, instanceModuleId, MODAL_BNPL_WAIT_FOR_PUSH, UNIQ_ID} from './src/ids';
export type {InstallmentKind, InstallmentStatus} from './src/status';
export {
  bnplInstallmentStatusSchema,
  bnplInstallmentStatusUpdater,
  bnplSeamlessInstallmentStatusSchema,
  dolyameInstallmentStatusSchema,
  installmentStatusSchema,
  seamlessInstallmentStatusSchema,
} from './src/status';
export {Translation, t as tBnpl} from './src/texts';
