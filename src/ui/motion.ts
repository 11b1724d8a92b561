export const wantsLessMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches;

/** Browsers leave it to the page whether a script's scrolling is seen. */
export const scrollBehavior = (): ScrollBehavior => (wantsLessMotion() ? 'instant' : 'smooth');

/** Milliseconds in which a page slides in, and a section of home appears. */
export const arrivalTime = 200;
