/**
 * The condition under which the session `s` was planned for the team `e`, by one of that team's coaches. Only the phone
 * that made a team names it by the id of its creation: another coach could have chosen any number for it.
 */
export const DA_EQUIPA = `(s.dados ->> 'targetType' = 'group' AND (
  (s.dados ->> 'targetRef' = e.client_op_id AND s.dono = e.treinador)
  OR (s.dados ->> 'targetRef' = CAST(e.id AS TEXT)
    AND s.dono IN (SELECT e.treinador UNION SELECT j.conta FROM adjuntos j WHERE j.equipa = e.id))))`;

/**
 * The condition under which the session `s` was made for no team, by the coach of the team `e`. The app makes all its group
 * sessions so: only who was marked in them says whose they were.
 */
export const SEM_EQUIPA = `(s.dados ->> 'targetType' = 'group' AND coalesce(s.dados ->> 'targetRef', '') = ''
  AND s.dono = e.treinador)`;
