import { useState } from 'react';
import { categoriaInfo } from '@/catalogue';
import type { ExercicioProposto } from '@/data/api';
import { apiAdminApproveExercicio, apiAdminRejectExercicio } from '@/data/api/administracao';
import type { Publico } from '@/data/produto';
import { useI18n } from '@/shell/i18n';
import { Cartao, confirmar, Fila, Text } from '@/ui';
import { Botao } from './Botao';
import { EscolhaPublico } from './EscolhaPublico';
import type { Decisao } from './useDecisao';

/** The audiences chosen on a screen's cards. They are the screen's: a card that scrolls out of view is forgotten. */
export function usePublicos() {
  const [escolhidos, setEscolhidos] = useState<Readonly<Record<string, Publico>>>({});
  return {
    de: ({ id, publico }: ExercicioProposto): Publico => escolhidos[id] ?? publico ?? 'ambos',
    escolher: (id: string, publico: Publico) => setEscolhidos((antes) => ({ ...antes, [id]: publico })),
  };
}

interface Props {
  exercicio: ExercicioProposto;
  publicos: ReturnType<typeof usePublicos>;
  decisao: Decisao;
}

export function CartaoDoExercicio({ exercicio, publicos, decisao }: Props) {
  const { t } = useI18n();
  const { id, nome, categoria, descricao, autor } = exercicio;
  const publico = publicos.de(exercicio);
  const rejeitar = () =>
    confirmar(t('adminExercicios.rejectConfirm', { nome }), undefined, {
      label: t('common.confirm'),
      style: 'default',
      onPress: () => decisao.fazer((token) => apiAdminRejectExercicio(token, id)),
    });
  return (
    <Cartao gap={10} testID="proposta">
      <Text letra="forte" peso={700}>
        {nome}
      </Text>
      <Text letra="detalhe">{`${categoriaInfo(categoria).label} · ${t('common.by', { quem: autor })}`}</Text>
      {!!descricao && <Text letra="nota">{descricao}</Text>}
      <EscolhaPublico valor={publico} onChange={(escolhido) => publicos.escolher(id, escolhido)} />
      <Fila>
        <Botao
          label={t('common.approve')}
          cor="bom"
          disabled={decisao.aFazer}
          onPress={() => decisao.fazer((token) => apiAdminApproveExercicio(token, id, publico))}
        />
        <Botao ghost label={t('common.reject')} cor="mau" disabled={decisao.aFazer} onPress={rejeitar} />
      </Fila>
    </Cartao>
  );
}
