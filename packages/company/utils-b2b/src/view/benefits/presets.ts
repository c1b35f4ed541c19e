import delivery from './assets/delivery.webp';
import discount from './assets/discount.webp';
import documents from './assets/documents.webp';
import manager from './assets/manager.webp';

/** The pictures of what a company gains, and where each lies in its circle. */
export const BENEFIT_PRESETS = {
  DISCOUNT: {source: discount, positions: {left: -12, top: 6}},
  DOCUMENTS: {source: documents, positions: {left: -5, top: 10}},
  DELIVERY: {source: delivery, positions: {left: -10, top: 6}},
  MANAGER: {source: manager, positions: {left: -12, top: 8}},
} as const;

/** The service may name one that this version doesn't have yet. */
export const findBenefitPreset = (name: string) =>
  Object.hasOwn(BENEFIT_PRESETS, name) ? BENEFIT_PRESETS[name as keyof typeof BENEFIT_PRESETS] : undefined;
