export const wantsLessMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches;

/** Browsers leave it to the page whether a script's scrolling is seen. */
export const scrollBehavior = (): ScrollBehavior => (wantsLessMotion() ? 'instant' : 'smooth');
