export const shouldShowClearBtn = (text: string) => text.length > 0;

export const generateInputTestID = (prefix?: string) => (prefix ? `${prefix}-Input` : 'Input');
