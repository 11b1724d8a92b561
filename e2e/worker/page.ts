import { startWorker } from '../../src/core/worker.ts';
import echo from './echo.ts?worker&url';

Object.assign(window, { startWorker, echo });
