import type {Effects} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {PaymentTool} from '@lmco/smodule-payments';
import {getBankNameFromTool, getUPIToolId, isSPICard, isToolCorporate} from '@lmco/smodule-payments';

const track = (eventName: string, eventData: Readonly<Record<string, unknown>>): Effects =>
  publicAnalyticsApi.trackEvent({eventName, eventData});

/** Contains only kinds and IDs, because the name of a card ends with its digits. */
const describe = (tool: PaymentTool) => ({
  paymentType: tool.kind,
  paymentToolId: getUPIToolId(tool),
  bankName: getBankNameFromTool(tool),
  isCorporate: isToolCorporate(tool),
  newCardBinding: isSPICard(tool),
});

export const events = {
  toolSelected: (tool: PaymentTool) => track('Payment Method Selected', describe(tool)),
  disabledToolPressed: (tool: PaymentTool) => track('Payment Method Unavailable Clicked', describe(tool)),
  toolsLoaded: (tools: readonly PaymentTool[]) =>
    track('Payment Methods Loaded', {paymentTypes: tools.map(({kind}) => kind)}),
  infoShown: (reason: string, text: string) => track('Payment Info Shown', {reason, text}),
};
