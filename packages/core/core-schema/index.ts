// Import it as a namespace, so that schemas are easy to read: `import * as z from '@lmco/core-schema'`.
export * from './src/schema';
