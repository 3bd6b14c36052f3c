/** For so long a coach who merged the wrong two children can have them separated again. */
export const DIAS_PARA_SEPARAR = 30;
